/*
 * Renders the charging interval, the fee, the minimum balance and the strategy text as controlled
 * inputs. It holds no state: values come from `entries`, faults from `messages`, and every edit
 * goes up through `onChange`. Leaving the fee or the balance calls `onLeave`, which gives the
 * parent a moment to rewrite a number once typing is over.
 */
import { textsOf } from '@/i18n'
import { FormInput } from '@/ui'
import { Choice } from '../../Choice'
import { offerInterval } from '../../codes'
import { NumberInput } from '../../NumberInput'
import type { Entries, Messages } from './rules'

const t = textsOf('copyTrading.becomeProviderSetting')

/**
 * `onChange` gets just the key that was edited, such as `{ fee: '15' }`, so the parent has to
 * merge it into the other entries; storing it as it is would lose them.
 */
export type OfferProps = {
  entries: Entries
  messages: Messages
  onChange: (change: Partial<Entries>) => void
  /** When the field of a number is left. */
  onLeave?: () => void
}

/** What followers pay and read: the same fields for an application and for a running provider. */
export function OfferFields({ entries, messages, onChange, onLeave }: OfferProps) {
  // The strategy text takes no message, as `Messages` has no key for it; its one limit here is the
  // 250 characters of the input.
  return (
    <>
      <Choice
        id="fee_interval"
        header={t('chargingInterval')}
        hint={t('chargingIntervalHint')}
        warning={messages.interval}
        data={offerInterval()}
        value={entries.interval}
        onPress={interval => onChange({ interval })}
      />
      <NumberInput
        caption={t('fee')}
        placeholder={t('plzInput')}
        hint={t('feeHint')}
        message={messages.fee}
        unit="%"
        decimals={2}
        bold={!!entries.fee}
        value={entries.fee}
        onChangeText={fee => onChange({ fee })}
        onBlur={onLeave}
      />
      <NumberInput
        caption={t('minBalanceReq')}
        placeholder={t('minBalance')}
        hint={t('minBalanceHint')}
        message={messages.minBalance}
        unit="USD"
        maxLength={15}
        bold={!!entries.minBalance}
        value={entries.minBalance}
        onChangeText={minBalance => onChange({ minBalance })}
        onBlur={onLeave}
      />
      <FormInput
        multiline
        hasCounter
        caption={t('tradingStrategy')}
        placeholder={t('plzInput')}
        hint={t('tradingStrategyHint')}
        maxLength={250}
        bold={!!entries.summary}
        value={entries.summary}
        onChangeText={summary => onChange({ summary })}
      />
    </>
  )
}
