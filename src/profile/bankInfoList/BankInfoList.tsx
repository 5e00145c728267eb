import { useFocusEffect } from '@react-navigation/native'
import { type ReactNode, useCallback, useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { readOverview, refreshOverview } from '@/core/account'
import type { FundingAccount } from '@/core/api/records'
import { untilLoaded } from '@/core/api/staticContent'
import { bankApplicationApi } from '@/core/api/useBankApplication'
import { cryptoWalletApplicationApi } from '@/core/api/useCryptoWalletApplication'
import { beginChain, type Chain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import { colors, flex, margin } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useAccountStage, useAppContent, useSystem } from '@/core/state'
import { textsOf, translator } from '@/i18n'
import { Icon } from '@/images'
import { Button, Card, CustomText, Page, useCardStyle, useTrackingIds, warn } from '@/ui'
import { IconDisc } from '../pictures'
import { BankApplicationStatusType, cardsOf, maskBankAccNo } from './cards'

const t = textsOf('bankInfo')

const kinds = {
  CryptoWallet: {
    title: 'cryptoWallet',
    icon: 'wallet',
    addText: 'addCryptoWallet',
    addRoute: SCREENS.BIND_CRYPTO_WALLET_REMIND,
    deleteKey: 'delete_crypto_wallet',
    remove: cryptoWalletApplicationApi.deleteCryptoWallet,
  },
  Bank: {
    title: 'bank',
    icon: 'bank',
    addText: 'addBank',
    addRoute: SCREENS.BIND_CREDIT_CARD,
    deleteKey: 'delete_bank',
    remove: bankApplicationApi.deleteBankAccount,
  },
} as const
type Kind = keyof typeof kinds

/** A record that is gone already is what the user wants; after a lost answer the overview tells. */
async function remove(kind: Kind, id: number | string, chain: Chain) {
  const removed = await chain.tell(kinds[kind].remove, { id, quietCodes: ['CS-103', 'CS-104'] })
  if (removed.kind !== 'unsent') await refreshOverview(chain)
}

function deleteWallet(kind: Kind, { id }: FundingAccount) {
  if (!id) return
  const chain = beginChain()
  warn({
    title: translator.t('common.kindlyReminder'),
    description: t('confirmDelete'),
    confirmBtnText: translator.t('common.confirm2'),
    onConfirm: () => underOverlay(() => remove(kind, id, chain)),
  })
}

/** Back from a form whose answer was lost, the list must show what was bound all the same. */
function useRefreshOnReturn() {
  const wasShown = useRef(false)
  useFocusEffect(
    useCallback(() => {
      if (wasShown.current) readOverview(beginChain(), { hiddenAlert: true })
      wasShown.current = true
    }, []),
  )
}

/** The crypto wallets and bank accounts that money is paid out to, as the overview has them. */
export function BankInfoList() {
  useRefreshOnReturn()
  const overview = useAccountStage(s => s.accountOverview)
  const hasCrypto = useSystem(s => s.crypto)
  const known = useAppContent(s => s.bankMetaData)
  const hasNames = known.length > 0
  useEffect(() => (hasNames ? undefined : untilLoaded('banks')), [hasNames])
  const wallets = cardsOf(overview?.cryptoWallets)
  const banks = cardsOf(overview?.banks)
  return (
    <Page title={t('title')} isContent isScrolling withDividingLine>
      <View style={styles.body}>
        {hasCrypto && (
          <Section kind="CryptoWallet" canAdd={wallets.canAdd}>
            {wallets.shown.map((wallet, i) => (
              <Bound
                key={wallet.id ?? i}
                kind="CryptoWallet"
                record={wallet}
                name={wallet.walletName}
                number={wallet.walletAddress}
              />
            ))}
          </Section>
        )}
        <Section kind="Bank" canAdd={banks.canAdd}>
          {banks.shown.map((bank, i) => (
            <Bound
              key={bank.id ?? i}
              kind="Bank"
              record={bank}
              name={known.find(({ code }) => code === bank.bankCode)?.name}
              number={maskBankAccNo(bank.bankAccNo)}
            />
          ))}
        </Section>
      </View>
    </Page>
  )
}

function Section({ kind, canAdd, children }: { kind: Kind; canAdd: boolean; children: ReactNode }) {
  const { title, addText, addRoute } = kinds[kind]
  const { navigate } = useAppNavigation()
  const idOf = useTrackingIds('BankInfoList')
  const card = useCardStyle()
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <CustomText bold accessibilityRole="header" tone="core" size="md">
          {t(title)}
        </CustomText>
        <CustomText tone="light" size="xs">
          {t('max2')}
        </CustomText>
      </View>
      {children}
      {canAdd && (
        <Button
          id={idOf('add_wallet')}
          customField={{ customField1: kind }}
          onPress={() => navigate(addRoute)}
          style={[card, styles.add]}
        >
          <View style={styles.addLine}>
            <Icon name="plusCircle" size={20} color={colors.primaryColor} />
            <CustomText bold tone="brand" size="md">
              {t('add')}
            </CustomText>
          </View>
          <CustomText tone="light" size="xs" style={styles.centred}>
            {t(addText)}
          </CustomText>
        </Button>
      )}
    </View>
  )
}

type BoundProps = { kind: Kind; record: FundingAccount; name?: string; number?: string }

function Bound({ kind, record, name = '', number = '' }: BoundProps) {
  const idOf = useTrackingIds('BankInfoList')
  return (
    <Card style={styles.bound}>
      <IconDisc icon={kinds[kind].icon} />
      <View style={styles.texts}>
        <CustomText bold tone="core" size="md">
          {name}
        </CustomText>
        <CustomText isMontserrat selectable tone="light" size="xs">
          {number}
        </CustomText>
        {kind === 'Bank' && record.status === BankApplicationStatusType.PENDING && (
          <CustomText bold tone="brand" size="xs">
            {t('pendingApproval')}
          </CustomText>
        )}
      </View>
      {record.status === BankApplicationStatusType.ACTIVE && (
        <Button
          id={idOf(kinds[kind].deleteKey)}
          accessibilityLabel={`${translator.t('common.delete')} ${name || number}`}
          onPress={() => deleteWallet(kind, record)}
          style={styles.delete}
        >
          <Icon name="trash" size={22} color={colors.lightText} />
        </Button>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  body: { gap: 28, padding: margin.sm, paddingTop: 30 },
  section: { gap: 12 },
  heading: { flexDirection: 'row', alignItems: 'baseline', flexWrap: 'wrap', columnGap: margin.xs },
  add: { alignItems: 'center', gap: 2, borderWidth: 1, borderStyle: 'dashed', borderColor: colors.lightText },
  addLine: { ...flex.row, gap: 6 },
  centred: { textAlign: 'center' },
  bound: { ...flex.row, gap: 12 },
  texts: { flex: 1, gap: 2 },
  delete: { padding: margin.xs, marginRight: -margin.xs },
})
