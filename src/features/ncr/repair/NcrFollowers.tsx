import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { FactLine } from '@/kit/Fact';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { folLine } from '../model/parts';
import type { NcrPieceProps } from '../pieces';
import type { NcrRecord } from '../records';
import { readNcrUsers } from '../replies';
import { FolPick } from './FolPick';

/** Who hears of every change, and who may choose that. */
export function NcrFollowers({ record, actions }: NcrPieceProps) {
  const [isOpen, setOpen] = useState(false);
  const { multi, status } = record;
  if (!multi) return null;
  const mayChange = multi.can_follow && status !== 'void' && status !== 'closed';
  return (
    <>
      <Row>
        <FactLine label={wt('ncr.fol_h')} value={folLine(multi)} />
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
    async () => readNcrUsers(await actions.ask('users', `&project=${project_id}`)).users,
    [project_id],
    { key: `ncr users ${project_id}` },
  );
  // Only what the user changes: a colleague may choose others meanwhile.
  const { values, edit, save, drop } = useDraft(`ncr ${key} followers`, { added: NOBODY, removed: NOBODY });
  const changed = (ids: number[]) => [...new Set([...ids, ...values.added])].filter(id => !values.removed.includes(id));
  const { ids: now } = followersOf(record);
  const chosen = changed(now);

  const choose = (ids: number[]) =>
    edit({ added: ids.filter(id => !now.includes(id)), removed: now.filter(id => !ids.includes(id)) });

  async function store() {
    if (!chosen.length) throw new Error(wt('ncr.fol_need'));
    await save(async () => {
      const { ids } = await actions.latest(followersOf, {});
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
    <>
      <Gate q={query}>{users => <FolPick users={users} value={chosen} onChange={choose} />}</Gate>
      <TrText style={WT.cap}>{wt('ncr.fol_s')}</TrText>
      <Row>
        <Button title={wt('common.cancel') || t('Vazgeç')} onPress={cancel} />
        <Button kind="pri" title={wt('common.save')} onPress={store} />
      </Row>
    </>
  );
}
