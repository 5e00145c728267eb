/*
 * Lays out the tab on licences: a cover, an introduction and one card for each licence. A card is
 * built from a seal and a block name, from which the keys of its texts are put together. The kvfr
 * flag decides in each card whether the products are listed.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { colors } from '@/core/palette'
import { useSystem } from '@/core/state'
import { textsOf } from '@/i18n'
import { LicenceCover } from '@/images/company/covers'
import { Seal } from '@/images/company/emblems'
import { Card, CustomText } from '@/ui'
import { Block, Bullet, Cover, itemsOf } from './blocks'

const t = textsOf('companyInfo.licenseSupervision')

/**
 * The block names follow the dictionary, where block7 is no licence of this list, so they are
 * written out and can't be counted from the index.
 */
const licences = [
  { block: 'block4', place: 'valmere' },
  { block: 'block5', place: 'averley' },
  { block: 'block6', place: 'sorrenda' },
  { block: 'block8', place: 'tarsina' },
] as const

export const LicenseSupervisionTab = () => (
  <>
    <Cover title={t('coverTitle')} text={t('coverContent')}>
      <LicenceCover />
    </Cover>
    <Block look="dark" title={t('block1Title')}>
      <CustomText tone="white" size="xs">
        {t('block1Content1')}
      </CustomText>
    </Block>
    <Block look="shaded" hasCards title={t('block2Title')}>
      <CustomText tone="light" size="sm">
        {t('block2Content1')}
      </CustomText>
      {licences.map(licence => (
        <LicenceCard key={licence.block} {...licence} />
      ))}
    </Block>
  </>
)

/**
 * For block4 the title is block4Title, and the odd contents 1, 3 and 5 are headings for the even
 * ones after them. A new licence needs all of these keys. The second content is a list with bullet
 * marks; its items serve as React keys, so one licence must not name the same product twice.
 */
function LicenceCard({ block, place }: (typeof licences)[number]) {
  // Read through a selector, so a card renders again when the flag changes while the tab is open.
  // Only the first section depends on it.
  const kvfr = useSystem(s => s.kvfr)
  return (
    <Card>
      <Seal place={place} />
      <CustomText bold tone="brand" size="md">
        {t(`${block}Title`)}
      </CustomText>
      {!kvfr && (
        <Section heading={t(`${block}Content1`)}>
          {itemsOf(t(`${block}Content2`)).map(item => (
            <Bullet key={item} text={item} color={colors.grey} />
          ))}
        </Section>
      )}
      <Section heading={t(`${block}Content3`)}>
        <CustomText tone="core" size="xs">
          {t(`${block}Content4`)}
        </CustomText>
      </Section>
      <Section heading={t(`${block}Content5`)}>
        <CustomText tone="core" size="xs">
          {t(`${block}Content6`)}
        </CustomText>
      </Section>
    </Card>
  )
}

/**
 * Heading and content form one child of the card, so they stay close together whatever space the
 * card puts between its sections.
 */
const Section = ({ heading, children }: { heading: string; children: ReactNode }) => (
  <View style={styles.section}>
    <CustomText bold tone="light" size="sm">
      {heading}
    </CustomText>
    {children}
  </View>
)

const styles = StyleSheet.create({ section: { gap: 3 } })
