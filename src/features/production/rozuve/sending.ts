import { toNumber } from '@/core/figures';
import { ownWork } from '@/core/session/ownWork';
import type { ProgressSaveReply } from '@/steel/records';
import { writeSteel } from '@/steel/save';
import type { PhaseHit } from './isoPhasePlan';
import type { RozuveImport } from './rozuveBuild';

/** A request of a series, and how many positions and finished steps it brings. */
type Write = { action: string; body: object; positions?: number; marks?: number };

/** A series of requests that is on its way, or came to a halt. */
export type Sending = {
  kind: 'import' | 'phases';
  /** Those that haven't arrived. */
  rest: readonly Write[];
  /** What has arrived. */
  positions: number;
  marks: number;
  /** Finished steps that the server didn't take. */
  skipped: number;
  isOn: boolean;
};

/** By project: it goes on, or waits to be continued, when its screen is left. */
export const sendings = ownWork<Sending | null>(null);

/** Turns the project into a Rozuve project with the positions and the progress of the customer's sheet. */
export const rozuveApply = (pid: number, { liste, positions, prog }: RozuveImport) =>
  start(pid, 'import', [
    { action: 'steel_apply_rozuve', body: {} },
    { action: 'steel_save_stueckliste', body: { liste, positions }, positions: positions.length },
    ...batches(prog, 400).map(items => ({ action: 'steel_save_progress', body: { items }, marks: items.length })),
  ]);

/** Gives the positions their new phases as stages. */
export function isoPhaseApply(pid: number, change: readonly PhaseHit[]) {
  const phases = [...new Set(change.map(({ r }) => r.phase))];
  const writes = phases.flatMap(stage => {
    const ids = change.filter(({ r }) => r.phase === stage).map(({ p }) => p.id);
    return batches(ids, 300).map(position_ids => ({
      action: 'steel_assign_stage',
      body: { stage, position_ids, group_ids: [] },
      positions: position_ids.length,
    }));
  });
  return start(pid, 'phases', writes);
}

const start = (pid: number, kind: Sending['kind'], rest: Write[]) =>
  send(pid, { kind, rest, positions: 0, marks: 0, skipped: 0 });

/** Sends what hasn't arrived, one request after the other. A failure leaves the rest in `sendings`. */
export async function send(pid: number, sending: Omit<Sending, 'isOn'>): Promise<Sending> {
  const own = sendings(pid);
  let now: Sending = { ...sending, isOn: true };
  own.write(now);
  try {
    for (const { action, body, positions = 0, marks = 0 } of sending.rest) {
      const reply = await writeSteel<ProgressSaveReply | null>(pid, action, body);
      const skipped = toNumber(reply?.skipped_n);
      now = {
        ...now,
        rest: now.rest.slice(1),
        positions: now.positions + positions,
        marks: now.marks + marks - skipped,
        skipped: now.skipped + skipped,
      };
      own.write(now);
    }
    own.write(null);
    return now;
  } catch (error) {
    own.write({ ...now, isOn: false });
    throw error;
  }
}

const batches = <T>(items: readonly T[], size: number): T[][] =>
  Array.from({ length: Math.ceil(items.length / size) }, (_, i) => items.slice(i * size, (i + 1) * size));
