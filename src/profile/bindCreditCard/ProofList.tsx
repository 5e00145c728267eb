/*
 * Draws one row for each proof: thumbnail, name, size where it is known, and a removal button. It
 * keeps no list of its own: a press hands the photo object itself to onRemove, and the row goes
 * once the owner passes a list without it.
 */
import { Image, StyleSheet, View } from 'react-native'
import { borderRadius, flex } from '@/core/palette'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import type { Photo } from '@/platform/photos'
import { Button, CustomText, useAppTheme, useIsLocked } from '@/ui'

/** The photos that go with the application, each with the button that takes it off the list. */
export function ProofList({ proofs, onRemove }: { proofs: Photo[]; onRemove: (proof: Photo) => void }) {
  const isLocked = useIsLocked()
  const { isDark, appTheme } = useAppTheme()
  // The index is part of the key because the same photo can be picked twice, and equal keys would
  // confuse React. Only an undefined size is left out: 0 still reads "0.00 KB", and 1536 bytes
  // read "1.50 KB". An empty list draws nothing.
  return proofs.map((proof, i) => (
    <View key={`${proof.uri} ${i}`} style={styles.proof}>
      <Image source={{ uri: proof.uri }} resizeMode="cover" style={styles.thumbnail} />
      <View style={styles.texts}>
        <CustomText numberOfLines={1} ellipsizeMode="middle" tone="core" size="sm">
          {proof.name}
        </CustomText>
        {proof.size !== undefined && (
          <CustomText tone="light" size="xs">
            {`${(proof.size / 1024).toFixed(2)} KB`}
          </CustomText>
        )}
      </View>
      <Button
        isDeletion
        accessibilityLabel={`${translator.t('common.delete')} ${proof.name}`}
        disabled={isLocked}
        hitSlop={8}
        onPress={() => onRemove(proof)}
        style={[styles.remove, appTheme.coreBgColorOpacity1]}
      >
        <Icon name="cross" size={14} isDark={isDark} />
      </Button>
    </View>
  ))
}

/**
 * The texts take the width that thumbnail and button leave, so a long name is cut in its middle
 * and doesn't push the button out.
 */
const styles = StyleSheet.create({
  proof: { ...flex.row, gap: 12 },
  thumbnail: { width: 50, height: 50, borderRadius },
  texts: { flex: 1 },
  remove: { ...flex.center, width: 28, height: 28, borderRadius: 14 },
})
