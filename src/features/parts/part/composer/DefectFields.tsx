import { t } from '@/core/texts';
import { Check } from '@/kit/Check';
import { Chips } from '@/kit/Chips';
import { Field, TextField } from '@/kit/TextField';
import { PART_DEFECT_CATS } from '../tables';
import type { Draft } from './draft';

type Props = { draft: Draft; edit: (change: Partial<Draft>) => void };

/** What is wrong. For missing material also how much of it, and who buys it. */
export const DefectFields = ({ draft: { cat, qty, pr, prNew }, edit }: Props) => (
  <>
    <Field label={t('Ne oldu?')}>
      <Chips
        items={PART_DEFECT_CATS.map(([key, name]) => [key, t(name)] as const)}
        value={cat}
        onChange={next => edit({ cat: next })}
      />
    </Field>
    {cat === 'missing' && (
      <>
        <TextField
          accessibilityLabel={t('Eksik adet')}
          placeholder={t('Eksik adet (isteğe bağlı)')}
          hint={t('Eksik malzeme NCR sayılmaz; satın almaya bildirim gider. Talep varsa numarasını yazın.')}
          keyboardType="decimal-pad"
          value={qty}
          onChangeText={text => edit({ qty: text })}
        />
        <Check
          label={t('Satın alma talebi de aç')}
          sub={prNew ? t('Kaydedince bu eksik için satın alma talebi açılır ve kayda bağlanır.') : ''}
          value={prNew}
          onChange={isNew => edit({ prNew: isNew })}
        />
        {!prNew && (
          <TextField
            accessibilityLabel={t('Satın alma talebi no')}
            placeholder={t('Satın alma talebi no (ör. S-4, isteğe bağlı)')}
            autoCapitalize="characters"
            value={pr}
            onChangeText={text => edit({ pr: text })}
          />
        )}
      </>
    )}
  </>
);
