import type { DataQuery } from '@/core/data/useData';
import { isPart, type PartDetail, readPart } from './records';

/** Sends a change that is answered with the whole part. Any other answer says only that it is stored: the part is loaded. */
export async function changePart<Reply>(query: DataQuery<PartDetail>, request: () => Promise<Reply>) {
  const reply = await query.change(request, (part, answer) => (isPart(answer) ? readPart(answer) : part));
  if (!isPart(reply)) query.reload();
  return reply;
}
