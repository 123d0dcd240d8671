import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { confirm } from '@/core/dialogs';
import { foldTr } from '@/core/order';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/shell/kit/Sheet';
import { SearchBox } from '@/shell/kit/TextField';
import { WT } from '@/shell/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { type AwMissingCert, type AwPeopleBody, readAwPeopleSaved, readAwTeam } from '../records';
import { CertWarnings } from './CertWarnings';
import { TeamList } from './TeamList';
import { firstDates, type GroupFormProps, NewerWork, WorkDates, workBody } from './WorkDates';

/** Who did one kind of work on a piece, or on all pieces of the part. */
export function PeopleForm({ pid, part, piece, group, onClose, onDone }: GroupFormProps) {
  const { p: named = [] } = piece.g[group] ?? {};
  const team = useData(
    async () => readAwTeam(await api(`/api/awform.php?a=team&pid=${pid}&grp=${group}`)),
    [pid, group],
  );
  const everyone = [...(team.data?.fit ?? []), ...(team.data?.other ?? [])];
  const idsOf = (isIn: (person: (typeof everyone)[0]) => boolean) => everyone.filter(isIn).map(({ pid }) => pid);
  const draft = useDraft(`board people ${pid} ${part.key} ${piece.k} ${group}`, {
    ...firstDates(piece, group),
    people: idsOf(({ n }) => named.includes(n)),
  });
  const { values, edit, save, leave } = draft;
  const [search, setSearch] = useState('');
  const [warnings, setWarnings] = useState<AwMissingCert[]>();

  async function savePeople() {
    // The server knows them by their ids alone, and those come with the team.
    const lost = named.filter(name => !everyone.some(({ n }) => n === name)).join(', ');
    const isSure =
      !lost ||
      (await confirm(
        t('Kayıttan çıkacaklar: {l}', { l: lost }),
        t('Artık bu projenin ekibinde değiller. Yine de kaydedilsin mi?'),
        wt('common.save'),
      ));
    if (!isSure) return;
    const body: AwPeopleBody = { ...workBody(part, piece, group, values), people: values.people };
    const reply = await save(async () =>
      readAwPeopleSaved(await api(`/api/awform.php?a=people_save&pid=${pid}`, body)),
    );
    if (reply?.cert_warn.length) setWarnings(reply.cert_warn);
    else onDone(wt('common.saved'));
  }

  if (warnings) {
    return (
      <Sheet visible title={wt('hg.cw_t')} sub={part.no} onClose={() => onDone(wt('common.saved'))}>
        <CertWarnings pid={pid} no={part.no} warnings={warnings} canRequest={!!team.data?.can_request} />
      </Sheet>
    );
  }
  const g = wt(`hg.aw_p_${group}`);
  return (
    <Sheet
      visible
      title={team.data ? wt('hg.aw_who_t', { pos: piece.pos, g: wt(`hg.aw_g_${group}`) }) : wt('hg.aw_pick', { g })}
      onClose={() => leave(onClose)}
      actions={team.data ? [{ label: wt('common.save'), primary: true, onPress: savePeople }] : []}
    >
      <Gate q={team}>
        {({ fit, other }) => {
          const list = {
            search: foldTr(search.trim()),
            chosen: values.people,
            onChange: (id: number, isOn: boolean) =>
              edit({ people: idsOf(({ pid }) => (pid === id ? isOn : values.people.includes(pid))) }),
          };
          return (
            <>
              <TrText style={WT.sm}>{wt('hg.aw_who_hint')}</TrText>
              <NewerWork draft={draft} work={piece.g[group]} />
              <SearchBox placeholder={wt('hg.aw_search')} value={search} onChangeText={setSearch} />
              <TeamList {...list} title={wt('hg.aw_fit', { g })} people={fit} none={wt('hg.aw_fit_none')} />
              <TeamList {...list} title={wt('hg.aw_other', { g })} people={other} none="—" />
              <WorkDates part={part} values={values} onChange={edit} />
            </>
          );
        }}
      </Gate>
    </Sheet>
  );
}
