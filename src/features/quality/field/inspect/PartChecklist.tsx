import { StyleSheet, View } from 'react-native';
import { isSet } from '@/core/figures';
import { decimalText } from '@/core/numbers';
import { dotted, t } from '@/core/texts';
import { Chip } from '@/ui/Chip';
import { Input } from '@/ui/Field';
import { Pill } from '@/ui/Pill';
import { Seg } from '@/ui/Seg';
import { Muted, Txt } from '@/ui/Txt';
import { S } from '@/ui/theme';
import { type Answers, counts, itemText, type WorkItem } from '../../model/items';
import { valueChange } from '../../model/measured';
import type { InspectionType } from '../../records';
import { ChecklistCard } from '../kit/ChecklistCard';
import type { ResultForm } from './resultForm';

type Props = {
  items: readonly WorkItem[];
  type: InspectionType;
  /** It can only be read. */
  disabled: boolean;
  form: ResultForm;
  edit: (change: Partial<ResultForm>) => void;
  answer: (answers: Answers, isRest?: boolean) => void;
};

/** The checklist of a part. */
export function PartChecklist({ items, type, disabled, form, edit, answer }: Props) {
  const { ok, nok } = counts(items);
  const sub = t('{ok} uygun · {nok} uygun değil · {open} bakılmadı', { ok, nok, open: items.length - ok - nok });
  const fail = () => edit({ result: 'failed', chosenBy: 'user' });
  return (
    <ChecklistCard
      hasValues
      items={items}
      sub={items.length ? sub : undefined}
      disabled={disabled}
      onRest={answers => answer(answers, true)}
    >
      {!items.length && <Muted>{t('Bu denetimde kontrol listesi yok.')}</Muted>}
      {items.map((item, i) => {
        const change = (next: Partial<WorkItem>) => answer({ [i]: next });
        return (
          <View key={i} style={styles.item}>
            <Txt v="bodyB">{itemText(item)}</Txt>
            {item.meas && (
              <Input
                label={limitText(item)}
                accessibilityLabel={t('Ölçülen değer')}
                accessibilityHint={itemText(item)}
                // "decimal-pad" has no minus on a phone, and a deviation may be one.
                keyboardType="numeric"
                editable={!disabled}
                value={decimalText(item.value)}
                onChangeText={typed => change(valueChange(item, typed))}
              />
            )}
            <Seg
              hint={itemText(item)}
              options={[
                [true, t('Uygun'), 'ok'],
                [false, t('Uygun değil'), 'red'],
              ]}
              value={item.ok}
              disabled={disabled}
              onChange={isOk => change({ ok: item.ok === isOk ? null : isOk })}
            />
            {item.ok === false &&
              (disabled ? (
                (item.hse || !!item.hse_id) && <Pill tone="red" text={t('İSG eksikliği bildirildi')} />
              ) : type === 'quality' ? (
                <View style={styles.flag}>
                  <Chip tone="red" label={t('NCR olarak işaretle')} on={form.result === 'failed'} onPress={fail} />
                  {form.result === 'failed' && (
                    <Muted>{t('Kaydedince NCR açılır; bu madde NCR kaydında görünür.')}</Muted>
                  )}
                </View>
              ) : (
                <View style={styles.flag}>
                  <Chip
                    tone="red"
                    label={t('İSG eksikliği olarak bildir')}
                    on={item.hse}
                    onPress={() => change({ hse: !item.hse })}
                  />
                </View>
              ))}
          </View>
        );
      })}
    </ChecklistCard>
  );
}

function limitText({ unit, min, max }: WorkItem): string {
  const hasLimit = isSet(min) || isSet(max);
  const limits = { min: decimalText(min) || '…', max: decimalText(max) || '…' };
  return dotted(`${t('Ölçülen')}${unit ? ` (${unit})` : ''}`, hasLimit && t('sınır {min}–{max}', limits));
}

const styles = StyleSheet.create({
  item: { gap: S.sm, paddingVertical: S.md },
  flag: { alignItems: 'flex-start', gap: S.xs },
});
