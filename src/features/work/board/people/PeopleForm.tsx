import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { confirm } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { PeoplePicker } from '@/kit/PeoplePicker';
import { Sheet } from '@/kit/Sheet';
import { W, WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { type AwMissingCert, type AwPerson, type AwPiece, readAwPeopleSaved, readAwTeam } from '../records';
import { CertWarnings, lackText } from './CertWarnings';
import { firstDates, type GroupFormProps, NewerWork, WorkDates, workBodies } from './WorkDates';

/** Who did one kind of work on a piece, or on all pieces of the part. */
export function PeopleForm({ pid, part, piece, group, look, onClose, onDone }: GroupFormProps) {
  const team = useData(
    async () => readAwTeam(await api(`/api/awform.php?a=team&pid=${pid}&grp=${group}`)),
    [pid, group],
  );
  const everyone = [...(team.data?.fit ?? []), ...(team.data?.other ?? [])];
  const idsOf = (isIn: (person: (typeof everyone)[0]) => boolean) => everyone.filter(isIn).map(({ pid }) => pid);
  const namesIn = ({ g }: AwPiece) => g[group]?.p ?? [];
  const formOf = (shown: AwPiece) => ({
    ...firstDates(shown, group),
    people: idsOf(({ n }) => namesIn(shown).includes(n)),
  });
  const draft = useDraft(`board people ${pid} ${part.key} ${piece.k} ${group}`, formOf(piece));
  const { values, edit, saveOver, leave } = draft;
  const [warnings, setWarnings] = useState<AwMissingCert[]>();

  async function savePeople() {
    const reply = await saveOver({
      look,
      read: now => now && formOf(now.piece),
      async send({ people, ...dates }, { people: changed }, now) {
        const { all } = dates;
        const isSet = !!changed || all;
        if (isSet && !(await mayDrop(all ? now.part.rows : [now.piece], people))) return undefined;
        const warned: AwMissingCert[] = [];
        for (const body of workBodies(now, group, dates)) {
          const path = `/api/awform.php?a=${isSet ? 'people' : 'dates'}_save&pid=${pid}`;
          warned.push(...readAwPeopleSaved(await api(path, isSet ? { ...body, people } : body)).cert_warn);
        }
        return warned.filter(
          (each, i) => warned.findIndex(({ pid, code }) => pid === each.pid && code === each.code) === i,
        );
      },
      merge: {
        // Each tick counts by itself: whoever a colleague has named meanwhile stays.
        people: ([opened = []], chosen, now) => ({
          value: idsOf(({ pid }) => (opened.includes(pid) === chosen.includes(pid) ? now : chosen).includes(pid)),
          isClash: false,
        }),
      },
    });
    if (reply?.length) setWarnings(reply);
    else if (reply) onDone(wt('common.saved'));
  }

  /** Whoever the user hasn't seen ticked doesn't drop out unasked: he has left the team, or did another piece. */
  async function mayDrop(pieces: readonly AwPiece[], people: readonly number[]) {
    const unticked = everyone.filter(({ pid, n }) => people.includes(pid) || namesIn(piece).includes(n));
    const named = new Set(pieces.flatMap(namesIn));
    for (const { n } of unticked) named.delete(n);
    if (!named.size) return true;
    const title = t('Kayıttan çıkacaklar: {l}', { l: [...named].join(', ') });
    const haveLeft = !everyone.some(({ n }) => named.has(n));
    const why = haveLeft ? t('Artık bu projenin ekibinde değiller. Yine de kaydedilsin mi?') : '';
    return confirm(title, why, wt('common.save'));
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
      actions={[!!team.data && { label: wt('common.save'), primary: true, onPress: savePeople }]}
    >
      <Gate q={team}>
        {({ fit }) => (
          <>
            <TrText style={WT.text}>{wt('hg.aw_who_hint')}</TrText>
            <NewerWork draft={draft} work={piece.g[group]} />
            {!fit.length && <TrText style={WT.text}>{wt('hg.aw_fit_none')}</TrText>}
            <PeoplePicker
              inOrder
              people={everyone.map(person => {
                const role = wt(fit.includes(person) ? 'hg.aw_fit' : 'hg.aw_other', { g });
                return { id: person.pid, name: person.n, role, sub: person.t === role ? '' : person.t };
              })}
              value={values.people}
              onChange={people => edit({ people: idsOf(({ pid }) => people.includes(pid)) })}
              more={id => <Lack person={everyone.find(({ pid }) => pid === id)} />}
              placeholder={wt('hg.aw_search')}
            />
            <WorkDates part={part} values={values} onChange={edit} />
          </>
        )}
      </Gate>
    </Sheet>
  );
}

/** The certificate that someone lacks for this work. */
const Lack = ({ person }: { person?: AwPerson }) =>
  person?.w && <TrText style={[WT.note, { color: W.red }]}>{lackText(person.w)}</TrText>;
