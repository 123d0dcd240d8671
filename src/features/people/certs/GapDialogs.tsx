import type { CertGap } from '../model/gaps';
import { ActionSheet } from './ActionSheet';
import type { GapHost, OpenGap } from './host';
import { RequestSheet } from './RequestSheet';

type Props = {
  host: Omit<GapHost, 'look'>;
  /** Loads all gaps afresh. */
  look: () => Promise<{ rows: readonly CertGap[] }>;
  open: OpenGap | null;
  onClose: () => void;
};

/** The sheet over a gap: of another project than the page's, for that one. */
export function GapDialogs({ host, look, open, onClose }: Props) {
  if (!open) return null;
  const { row, kind } = open;
  const Sheet = kind === 'request' ? RequestSheet : ActionSheet;
  const lookAtRow = async () => (await look()).rows.find(({ pid, key }) => pid === row.pid && key === row.key);
  return <Sheet host={{ ...host, pid: row.pid || host.pid, look: lookAtRow }} row={row} onClose={onClose} />;
}
