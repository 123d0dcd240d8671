import { isSame } from '@/core/isSame';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { AwayFields, awayForm } from '@/features/users/AwayFields';
import { Button } from '@/kit/Button';
import { AlertBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { askAccount, type OwnAccount } from './requests';

const NONE = awayForm();

export function useAway({ data: { away }, look, change, tell }: OwnAccount) {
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

  return { draft, save, clear };
}

type Props = { account: OwnAccount; form: ReturnType<typeof useAway> };

/** When the user is away, and who decides meanwhile. */
export function AwayPanel({ account, form: { draft, clear } }: Props) {
  const { away, deps } = account.data;
  return (
    <Panel title={wt('deputy.title')} lead={wt('deputy.hint')} bodyStyle={{ gap: 14 }}>
      {!!away.now && <AlertBox>{wt('deputy.you_are', { l: away.now })}</AlertBox>}
      <AwayFields draft={draft} stored={away} people={deps.map(([id, name]) => ({ id, name }))} />
      {!!away.from && <Button title={wt('deputy.clear')} onPress={clear} />}
    </Panel>
  );
}
