import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Tag } from '@/kit/Tag';
import type { TeamHost } from './host';
import { requestOf } from './rules';

type Props = { host: TeamHost; code: string; person: { person_id: number; name: string } };

/** How far a request is, or the way to make it. */
export function RequestState({ host, code, person }: Props) {
  const { data, isBusy, request } = host;
  const state = requestOf(data, person.person_id, code);
  if (state) return <Tag tone="prog" text={wt(`tm2.rq.${state}`)} />;
  if (!data.can.request) return null;
  return <Button sm title={wt('tm2.br_open')} disabled={isBusy} onPress={() => request({ code, people: [person] })} />;
}
