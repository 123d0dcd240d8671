import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { Select } from '@/kit/Select';
import { WT } from '@/kit/tables';
import type { Stueckliste } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { HistoryRow } from './HistoryRow';
import { listOptions } from './history';
import type { ListRevision } from './records';

/** The positions below stay near. */
const FEW = 1;

type Props = { history: DataQuery<{ revs: ListRevision[] }>; lists: readonly Stueckliste[]; onPdf: () => unknown };

/** How the parts lists came into the project, changed and went. */
export function HistoryPanel({ history, lists, onPdf }: Props) {
  const [chosen, setChosen] = useState('');
  const [isWhole, setWhole] = useState(false);
  const { data, err } = history;
  const revs = data?.revs ?? [];
  const options = listOptions(revs, lists);
  const rows = revs.filter(({ stueckliste_id }) => !chosen || String(stueckliste_id) === chosen);
  const note = data
    ? !rows.length && t('Henüz kayıt yok. Bundan sonraki her aktarım, revizyon ve silme burada listelenir.')
    : err
      ? `${t('Geçmiş okunamadı')}: ${err}`
      : t('Karşılaştırılıyor…');
  return (
    <Panel
      title={t('Revizyon geçmişi')}
      extra={
        options.length > 1 && (
          <Select
            value={chosen}
            options={[['', t('Tüm listeler')], ...options]}
            onChange={setChosen}
            style={styles.select}
          />
        )
      }
    >
      {note && <TrText style={WT.note}>{note}</TrText>}
      {!data && err && <Button sm title={t('Tekrar dene')} onPress={history.reload} style={styles.retry} />}
      {rows.slice(0, isWhole ? rows.length : FEW).map((revision, i) => (
        <HistoryRow key={revision.id} revision={revision} isFirst={!i} onPdf={onPdf} />
      ))}
      {rows.length > FEW && (
        <Button
          sm
          kind="ghost"
          title={isWhole ? t('Daha az göster') : t('Tümünü göster ({n})', { n: rows.length })}
          onPress={() => setWhole(!isWhole)}
        />
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({
  select: { minWidth: 160 },
  retry: { alignSelf: 'flex-start', marginTop: 8 },
});
