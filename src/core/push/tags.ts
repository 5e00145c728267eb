import { MESSAGE_TYPE_ENUM, PUSH_TAG_ENUM } from '@/core/constants'
import { deleteAllTags, updateTags } from '@/platform/push'

export type Audience = 'TC' | 'SC' | 'EN'

/** Subscribes the device to the notices that the member wants, in one of the languages in which they are sent. */
export function setPushTags(wants: { promotions: boolean; announcements: boolean }, audience: Audience) {
  const tags = [
    ...(wants.promotions ? [MESSAGE_TYPE_ENUM[`PROMOTION_${audience}`]] : []),
    ...(wants.announcements ? [MESSAGE_TYPE_ENUM[`ANNOUNCEMENT_${audience}`]] : []),
  ]
  if (tags.length) updateTags(PUSH_TAG_ENUM.UPDATE_TAGS, tags)
  else deletePushTags()
}
export const deletePushTags = () => deleteAllTags(PUSH_TAG_ENUM.DELETE_ALL_TAGS)
