import { serverText, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { percentText } from '@/core/written';
import type { PieceShipping } from '@/steel/workRecords';
import { ProgressRow } from '../ProgressRow';
import { PART_LOC_CODES } from '../tables';
import type { PieceFacts } from './pieces';

type Props = {
  name: string;
  piece: number;
  facts: PieceFacts;
  place?: PieceShipping | null;
  isOpen: boolean;
  onPress: () => void;
};

/** A piece: how far it is, what is being done to it, and where it is. */
export function PieceRow({ name, piece, facts, place, isOpen, onPress }: Props) {
  const total = facts.total(piece);
  return (
    <ProgressRow
      first={piece === 1}
      title={name}
      pct={total}
      cap={facts.cap}
      value={percentText(total)}
      hint={dotted(stateText(facts, piece), place && placeText(place))}
      isOpen={isOpen}
      onPress={onPress}
    />
  );
}

function stateText({ isDone, current }: PieceFacts, piece: number): string {
  if (isDone(piece)) return wt('part.all_done');
  const s = current(piece)?.name;
  return s ? serverText('part.pcs_now', 'Şu an: {s}', { s }) : '';
}

const placeText = ({ st, no }: PieceShipping) => dotted(wt(PART_LOC_CODES[st ?? ''] ?? 'part.loc_shop') || st, no);
