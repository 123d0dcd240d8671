import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { confirm, say } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { messageOf } from '@/core/messageOf';
import { dotted, t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { card } from '@/kit/lists';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import type { Position, Stueckliste } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import type { Calculator } from './calc';

type Figures = { count: number; assemblies: Set<string>; kg: number };

/** What each list has brought into the project, by its id. */
function listFigures(positions: readonly Position[]): Map<string, Figures> {
  const figures = new Map<string, Figures>();
  for (const { stueckliste_id, group_id, weight_total_kg } of positions) {
    if (!stueckliste_id) continue;
    const list = figures.get(String(stueckliste_id)) ?? { count: 0, assemblies: new Set(), kg: 0 };
    figures.set(String(stueckliste_id), list);
    list.count++;
    list.kg += toNumber(weight_total_kg);
    if (group_id) list.assemblies.add(String(group_id));
  }
  return figures;
}

type Props = {
  calc: Calculator;
  canEdit: boolean;
  onShow: (list: string) => void;
  onDelete: (list: string) => Promise<unknown>;
};

/** The imported parts lists. */
export function ListsPanel({ calc: { lists, positions }, canEdit, onShow, onDelete }: Props) {
  const figures = useMemo(() => listFigures(positions), [positions]);

  async function remove({ id, name }: Stueckliste) {
    const { count = 0, assemblies } = figures.get(id) ?? {};
    const lost = [
      t('· {n} parça kaydı', { n: count }),
      assemblies?.size && t('· {n} montaj grubu (ilerlemeleriyle birlikte)', { n: assemblies.size }),
      t('· bu parçalara girilmiş TÜM ilerleme'),
    ];
    const message = `${lost.filter(Boolean).join('\n')}\n\n${t('Geri alınamaz. Emin misiniz?')}`;
    if (!(await confirm(t('"{n}" listesi silinecek.', { n: name }), message, t('Sil'), true))) return;
    await onDelete(id).catch(error => say(t('Silinemedi'), messageOf(error)));
  }

  return (
    <Panel title={t('Projedeki Listeler')} bodyStyle={styles.lists}>
      {!lists.length && (
        <EmptyList
          none={
            canEdit
              ? t('Henüz Stückliste aktarılmamış. Yukarıdaki alandan PDF sürükleyin.')
              : t('Henüz Stückliste aktarılmamış.')
          }
          noMatch={null}
          done={null}
        />
      )}
      {lists.map(list => {
        const { count = 0, assemblies, kg } = figures.get(list.id) ?? {};
        return (
          <View key={list.id} style={card}>
            <View style={styles.head}>
              <TrText style={styles.name}>{list.name}</TrText>
              {canEdit && <Button sm kind="ghost" icon="x" a11y={t('Sil')} onPress={() => remove(list)} />}
            </View>
            <TrText style={WT.note}>{factsOf(list)}</TrText>
            <View style={styles.figures}>
              {!!assemblies?.size && <Figure value={assemblies.size} label={t('montaj', { n: assemblies.size })} />}
              <Figure value={count} label={t('parça', { n: count })} />
              <Figure value={kg || toNumber(list.total_kg)} label="kg" />
            </View>
            <Button
              sm
              iconRight
              icon="next"
              title={t('Pozları gör')}
              onPress={() => onShow(list.id)}
              style={styles.see}
            />
          </View>
        );
      })}
    </Panel>
  );
}

const factsOf = ({ drawing_no, revision, page_count, created_at, created_by }: Stueckliste) =>
  dotted(
    drawing_no || '—',
    revision && `Rev ${revision}`,
    toNumber(page_count) && t('{n} sayfa', { n: toNumber(page_count) }),
    fmtD(created_at),
    created_by,
  );

const Figure = ({ value, label }: { value: number; label: string }) => (
  <View>
    <TrText style={styles.figure}>{numberText(value)}</TrText>
    <TrText style={WT.h3}>{label}</TrText>
  </View>
);

const styles = StyleSheet.create({
  lists: { paddingBottom: 4 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  name: { ...face(F.b, 16, 21, W.ink), flex: 1 },
  figures: { flexDirection: 'row', gap: 24, marginVertical: 8 },
  figure: face(F.cb, 19, 23, W.ink, true),
  see: { alignSelf: 'flex-start' },
});
