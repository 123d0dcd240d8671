import { StyleSheet, View } from 'react-native';
import { dotted, t } from '@/core/texts';
import { Seg } from '@/ui/Seg';
import { Txt } from '@/ui/Txt';
import { S } from '@/ui/theme';
import { type Answer, type Answers, answerChange, answerOf, counts, itemText, type WorkItem } from '../../model/items';
import { ChecklistCard } from './ChecklistCard';
import { type AreaCtx, Finding } from './Finding';

type Props = { items: readonly WorkItem[]; onChange: (answers: Answers) => void; host: AreaCtx };

/** The checklist of an audit: each item conforms, doesn't, or doesn't apply here. */
export function AreaChecklist({ items, onChange, host }: Props) {
  const { open, ...answered } = counts(items);
  const sub = dotted(t('{ok} uygun · {nok} uygun değil · {na} yok', answered), open > 0 && t('{n} boş', { n: open }));
  return (
    <ChecklistCard items={items} sub={sub} disabled={host.disabled} all={t('Hepsini uygun işaretle')} onRest={onChange}>
      {items.map((item, i) => (
        <ItemRow key={i} item={item} index={i} change={change => onChange({ [i]: change })} host={host} />
      ))}
    </ChecklistCard>
  );
}

type RowProps = { item: WorkItem; index: number; change: (change: Partial<WorkItem>) => void; host: AreaCtx };

function ItemRow({ item, index, change, host }: RowProps) {
  const answer = answerOf(item);
  return (
    <View style={styles.item}>
      <Txt v="bodyB">
        {index + 1}. {itemText(item)}
      </Txt>
      <Seg<Answer>
        hint={itemText(item)}
        options={[
          ['ok', t('Uygun'), 'ok'],
          ['nok', t('Uygun değil'), 'red'],
          ['na', t('Yok')],
        ]}
        value={answer}
        disabled={host.disabled}
        onChange={next => change(answerChange(item, next === answer ? null : next, host))}
      />
      {answer === 'nok' && <Finding item={item} index={index} change={change} host={host} />}
    </View>
  );
}

const styles = StyleSheet.create({ item: { gap: S.sm, paddingVertical: S.md } });
