import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import type { WIconName } from '@/kit/WIcon';
import { openInspectionReport } from '@/shared/report/inspectionReport';
import type { PieceProps } from '../host';
import type { AwCheck, AwCheckKey } from '../records';

const ICONS: Partial<Record<string, WIconName>> = { ok: 'check', ret: 'alert', ndt: 'clock' };

/** What a check has found, with its document behind it; or the way to enter it. */
export function CheckButton({ part, piece, can, actions, check }: PieceProps & { check: AwCheckKey }) {
  const result = piece.q[check];
  if (result === false) return null;
  const isOpen = !!piece.ready[check] && !piece.locked;
  const at = { unit: part.key, k: piece.k, check };

  function open() {
    if (!result) return actions.onForm({ name: 'check', at });
    return result.src === 'insp' && result.insp ? openInspectionReport(result.insp) : actions.onReport(at);
  }

  return (
    <Button
      icon={result ? ICONS[result.res] : undefined}
      title={dotted(wt(`hg.ck_s.${check}`), result ? resultText(result) : isOpen ? wt('hg.r_enter') : '—')}
      disabled={!result && !(isOpen && can.report)}
      onPress={open}
    />
  );
}

const resultText = ({ res, by, date, src, seq }: AwCheck) =>
  dotted(wt(`hg.res.${res || 'none'}`), src === 'insp' ? wt('hg.aw_from_insp', { n: seq }) : by, fmtD(date));
