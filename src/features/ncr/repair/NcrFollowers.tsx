import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { FactLine } from '@/kit/Fact';
import { PeoplePicker } from '@/kit/PeoplePicker';
import { Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { followersText } from '../model/parts';
import type { NcrPieceProps } from '../pieces';
import type { NcrRecord } from '../records';
import { peopleOf, readNcrUsers } from '../replies';

/** Who hears of every change, and who may choose that. */
export function NcrFollowers({ record, actions }: NcrPieceProps) {
  const [isOpen, setOpen] = useState(false);
  const { multi, status } = record;
  if (!multi) return null;
  const mayChange = multi.can_follow && status !== 'void' && status !== 'closed';
  return (
    <>
      <Row>
        <FactLine label={wt('ncr.fol_h')} value={followersText(multi)} />
        {mayChange && !isOpen && <Button sm title={wt('ncr.fol_edit')} onPress={() => setOpen(true)} />}
      </Row>
      {isOpen && <Editor {...{ record, actions }} onClose={() => setOpen(false)} />}
    </>
  );
}

const followersOf = ({ multi }: NcrRecord) => ({ ids: multi?.followers.map(({ id }) => id) ?? [] });

const NOBODY: number[] = [];

type EditorProps = NcrPieceProps & { onClose: () => void };

function Editor({ record, actions, onClose }: EditorProps) {
  const { key, code, project_id } = record;
  const query = useData(
    async () => peopleOf(readNcrUsers(await actions.ask('users', `&project=${project_id}`)).users),
    [project_id],
    { key: `ncr users ${project_id}` },
  );
  // Only what the user changes: a colleague may choose others meanwhile.
  const { values, edit, save, drop, leave } = useDraft(`ncr ${key} followers`, { added: NOBODY, removed: NOBODY });
  const changed = (ids: number[]) => [...new Set([...ids, ...values.added])].filter(id => !values.removed.includes(id));
  const { ids: now } = followersOf(record);
  const chosen = changed(now);

  const choose = (ids: number[]) =>
    edit({ added: ids.filter(id => !now.includes(id)), removed: now.filter(id => !ids.includes(id)) });

  async function store() {
    if (!chosen.length) throw new Error(wt('ncr.fol_need'));
    await save(async () => {
      const { ids } = followersOf(await actions.look());
      return actions.change('followers', { ids: changed(ids) });
    });
    onClose();
    await say(wt('ncr.saved', { c: code }));
  }

  function cancel() {
    drop();
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('ncr.fol_h')}
      sub={code}
      onClose={() => leave(onClose)}
      actions={[
        { label: wt('common.cancel') || t('Vazgeç'), kind: 'ghost', onPress: cancel },
        { label: wt('common.save'), primary: true, disabled: !query.data, onPress: store },
      ]}
    >
      <TrText style={WT.note}>{wt('ncr.fol_s')}</TrText>
      <Gate q={query}>
        {people => (
          <PeoplePicker
            people={people}
            value={chosen}
            onChange={choose}
            nameOf={id => record.multi?.followers.find(each => each.id === id)?.name}
            placeholder={wt('ncr.fol_q')}
          />
        )}
      </Gate>
    </Sheet>
  );
}
