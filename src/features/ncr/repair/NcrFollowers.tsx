import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Row } from '@/shared/forms/Row';
import { Button } from '@/shell/kit/Button';
import { WT } from '@/shell/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { folLine } from '../model/parts';
import type { NcrPieceProps } from '../pieces';
import type { NcrMulti } from '../records';
import { readNcrUsers } from '../replies';
import { Line } from '../sheet/Line';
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
        <Line label={wt('ncr.fol_h')} value={folLine(multi)} />
        {mayChange && !isOpen && <Button sm title={wt('ncr.fol_edit')} onPress={() => setOpen(true)} />}
      </Row>
      {isOpen && <Editor {...{ record, multi, actions }} onClose={() => setOpen(false)} />}
    </>
  );
}

type EditorProps = NcrPieceProps & { multi: NcrMulti; onClose: () => void };

function Editor({ record, multi, actions, onClose }: EditorProps) {
  const { key, code, project_id } = record;
  const query = useData(
    async () => readNcrUsers(await actions.ask('users', `&project=${project_id}`)).users,
    [project_id],
    { key: `ncr users ${project_id}` },
  );
  const { values, edit, save, drop } = useDraft(`ncr ${key} followers`, { ids: multi.followers.map(({ id }) => id) });

  async function store() {
    const { ids } = values;
    if (!ids.length) throw new Error(wt('ncr.fol_need'));
    await save(() => actions.change('followers', { ids }));
    onClose();
    await say(wt('ncr.saved', { c: code }));
  }

  function cancel() {
    drop();
    onClose();
  }

  return (
    <>
      <Gate q={query}>{users => <FolPick users={users} value={values.ids} onChange={ids => edit({ ids })} />}</Gate>
      <TrText style={WT.cap}>{wt('ncr.fol_s')}</TrText>
      <Row>
        <Button title={wt('common.cancel') || t('Vazgeç')} onPress={cancel} />
        <Button kind="pri" title={wt('common.save')} onPress={store} />
      </Row>
    </>
  );
}
