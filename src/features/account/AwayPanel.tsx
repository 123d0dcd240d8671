import { isSame } from '@/core/isSame';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { AwayFields, awayForm } from '@/features/users/AwayFields';
import { Button } from '@/kit/Button';
import { AlertBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { askAccount, type OwnAccount } from './requests';
import { SaveButton } from './SaveButton';

const NONE = awayForm();

/** When the user is away, and who decides meanwhile. */
export function AwayPanel({ account: { data, look, change, tell } }: { account: OwnAccount }) {
  const { away, deps } = data;
  const draft = useDraft('account away', awayForm(away));

  async function save(done = 'deputy.saved') {
    await draft.saveOver({
      look,
      read: ({ away }) => awayForm(away),
      send: form => change(() => askAccount('away', isSame(form, NONE) ? { from: '' } : form)),
    });
    tell(wt(done));
  }

  function clear() {
    draft.edit(NONE);
    return save('deputy.cleared');
  }

  return (
    <Panel title={wt('deputy.title')} lead={wt('deputy.hint')} bodyStyle={{ gap: 14 }}>
      {!!away.now && <AlertBox>{wt('deputy.you_are', { l: away.now })}</AlertBox>}
      <AwayFields draft={draft} people={deps.map(([id, name]) => ({ id, name }))} />
      <Row>
        <SaveButton panel={wt('deputy.title')} isDirty={draft.isDirty} onPress={() => save()} />
        {!!away.from && <Button title={wt('deputy.clear')} onPress={clear} />}
      </Row>
    </Panel>
  );
}
