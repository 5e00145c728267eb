/*
 * Lays out the awards tab: a cover, an introduction and a grid of prizes. The captions are found
 * by position, so the list of prizes and the numbered texts in the dictionary have to be kept in
 * step.
 */
import { StyleSheet, View } from 'react-native'
import { type KeyIn, textsOf } from '@/i18n'
import { HonorCover } from '@/images/company/covers'
import { Award, type Prize } from '@/images/company/emblems'
import { CustomText, useAppTheme } from '@/ui'
import { Block, Cover, Tile, Tiles } from './blocks'

const t = textsOf('companyInfo.korvelHonor')

/** In the order of the captions. Each jury has a prize of its own. */
const prizes: Prize[] = [
  ...(['cup', 'crystal', 'star', 'medal', 'crystal', 'cup', 'star', 'medal'] as const),
  ...(['cup', 'star', 'crystal', 'medal', 'cup', 'star', 'heart'] as const),
]

/**
 * The prize at index i gets text i + 1: the first cup has block2Content1, and the heart at index
 * 14 has block2Content15. The key is cast, so the compiler won't notice a caption that doesn't
 * exist. Prizes repeat, which rules them out as React keys; the index will do because the list is
 * fixed.
 */
export function KorvelHonorTab() {
  const { isDark } = useAppTheme()
  return (
    <>
      <Cover title={t('coverTitle')} text={t('coverContent')}>
        <HonorCover />
      </Cover>
      <Block look="dark" title={t('block1Title')}>
        <CustomText tone="white" size="xs" style={styles.indented}>
          {t('block1Content')}
        </CustomText>
      </Block>
      <View style={styles.awards}>
        <Tiles>
          {prizes.map((prize, i) => (
            <Tile
              key={i}
              text={t(`block2Content${i + 1}` as KeyIn<'companyInfo.korvelHonor'>)}
              picture={
                <View style={styles.award}>
                  <Award prize={prize} isDark={isDark} />
                </View>
              }
            />
          ))}
        </Tiles>
      </View>
    </>
  )
}

/**
 * An award is a square that shrinks with its tile: 140 of room gives 140 by 140, while 200 stops
 * at 161.
 */
const styles = StyleSheet.create({
  indented: { marginLeft: 17 },
  awards: { paddingHorizontal: 8, paddingVertical: 20 },
  award: { width: '100%', maxWidth: 161, aspectRatio: 1 },
})
