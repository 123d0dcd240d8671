import { useMemo, useState } from 'react';
import { useData } from '@/core/data/useData';
import { isOff, toNumber } from '@/core/figures';
import { mergeRows } from '@/core/mergeRows';
import { api } from '@/core/server/client';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { numberText } from '@/core/written';
import { EmptyList } from '@/kit/EmptyList';
import { NoteBox } from '@/kit/notices';
import { PeoplePicker } from '@/kit/PeoplePicker';
import { SegTabs } from '@/kit/SegTabs';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import type { SteelBase } from '@/steel/model';
import { nameOf } from '@/steel/names';
import type { SteelBaseReply, Worker } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { idOf, stageWith } from './form';
import type { SheetProps } from './host';
import { CREW_AREAS, type CrewArea, crewsOf, type PlannedStage } from './plan';

/** As a form keeps them: what a colleague changes meanwhile goes by the key. */
type Crews = Record<CrewArea, { key: string }[]>;

const rowsOf = (ids: readonly string[]) => [...ids].sort().map(key => ({ key }));

function crewForm(raw: SteelBaseReply, code: string): Crews {
  const { imalat, montaj } = crewsOf(raw, code);
  return { imalat: rowsOf(imalat), montaj: rowsOf(montaj) };
}

type Team = { members?: { worker_id: string | number; trade_name?: string | null }[] | null };

/** Who works on a stage, in the workshop and on site. */
export function CrewSheet({ base, query, stage, onDone, onClose }: SheetProps & { stage: PlannedStage }) {
  const { code, row, need } = stage;
  const id = idOf(row);
  const { pid, steel, setCrew } = query;
  const { raw } = base;
  const [area, setArea] = useState<CrewArea>('imalat');
  const { values, edit, saveOver, leave } = useDraft(`stage crew ${pid} ${id}`, crewForm(raw, code));
  // Without it the roles stand in for the trades.
  const { data: team } = useData(() => api<Team>(`/api/people.php?a=team&pid=${pid}`), [pid]);

  const chosen = values[area].map(({ key }) => key);
  const other = new Set(values[area === 'imalat' ? 'montaj' : 'imalat'].map(({ key }) => key));
  const roleOf = useMemo(() => roleFinder(raw, team), [raw, team]);
  const people = (raw.workers ?? [])
    .filter(({ id, active }) => !isOff(active) || chosen.includes(String(id)))
    .map(worker => ({ id: String(worker.id), name: worker.name || '—', sub: roleOf(worker) }));

  const save = () =>
    saveOver({
      look: steel.look,
      read({ stages, raw }: SteelBase) {
        const now = stageWith(stages, id);
        return now && crewForm(raw, String(now.code));
      },
      merge: { imalat: mergeRows, montaj: mergeRows },
      async send(crews, _, { stages }) {
        const now = String(stageWith(stages, id)?.code);
        for (const each of CREW_AREAS) {
          await setCrew(
            now,
            each,
            crews[each].map(({ key }) => key),
          );
        }
        return crews;
      },
    });

  const needed = need[area];
  const figures = { n: numberText(chosen.length), p: numberText(toNumber(needed), 1) };
  return (
    <Sheet
      visible
      title={t('Aşama ekibi')}
      sub={dotted(code, row.name)}
      onClose={() => leave(onClose)}
      actions={[
        { label: t('İptal'), kind: 'ghost', onPress: () => leave(onClose) },
        {
          label: t('Kaydet'),
          primary: true,
          onPress: async () => (await save()) && onDone(t('Aşama ekibi kaydedildi')),
        },
      ]}
    >
      <SegTabs
        full
        options={[
          ['imalat', t('İmalat (atölye)')],
          ['montaj', t('Montaj (şantiye)')],
        ]}
        value={area}
        onChange={setArea}
      />
      <TrText style={WT.text}>
        {dotted(`${t('atanan')}: ${figures.n}`, `${t('gerekli')}: ${needed === null ? '—' : figures.p}`)}
      </TrText>
      {!!needed && chosen.length > Math.ceil(needed) && (
        <NoteBox>
          {t('Plandan fazla ekip: {n} kişi atandı, {p} kişi gerekiyor. Bilinçliyse sorun yok.', figures)}
        </NoteBox>
      )}
      {!!needed && chosen.length < Math.floor(needed) && (
        <NoteBox>{t('Plandan az ekip: {n} kişi atandı, {p} kişi gerekiyor.', figures)}</NoteBox>
      )}
      {people.length ? (
        <PeoplePicker
          key={area}
          inOrder
          people={people}
          value={chosen}
          onChange={ids => edit({ [area]: rowsOf(ids) })}
          more={id => other.has(id) && <TrText style={WT.cap}>{t('diğer alanda da atanmış')}</TrText>}
          placeholder={t('İşçi adı / rol ara…')}
        />
      ) : (
        <EmptyList
          none={t('Eşleşen işçi yok. Ekibi "Ekip & sertifikalar › Havuzdan ata" ile kurun.')}
          noMatch={null}
          done={null}
        />
      )}
    </Sheet>
  );
}

/** The trade that someone has in the project, else his role. */
function roleFinder({ roles = [] }: SteelBaseReply, team: Team | null) {
  const trades = new Map(team?.members?.map(({ worker_id, trade_name }) => [String(worker_id), trade_name]));
  const names = new Map(roles.map(role => [Number(role.id), nameOf(role, ['tr']) || role.name]));
  return ({ id, role_id, role_name }: Worker) =>
    trades.get(String(id)) || names.get(Number(role_id)) || role_name || '—';
}
