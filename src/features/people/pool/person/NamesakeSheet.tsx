/*
 * Asks what to do when the name to be saved is already taken: open one of the people listed, or
 * save all the same. It decides nothing itself and hands each choice to its caller.
 */
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { LinkList } from '@/shared/rich/LinkList';
import { TrText } from '@/ui/TrText';
import type { Namesake } from '../requests';

type Props = {
  /** As the user has typed it. */
  name: string;
  /**
   * Those who have left are listed too, marked as inactive, since coming back may be the better
   * way than a second entry.
   */
  namesakes: readonly Namesake[];
  onOpen: (person: number) => void;
  /** It is somebody else. */
  onSave: () => Promise<unknown>;
  onClose: () => void;
};

/** Before somebody is entered twice: those who have his name already. */
export const NamesakeSheet = ({ name, namesakes, onOpen, onSave, onClose }: Props) => (
  <Sheet
    visible
    title={wt('pl.dup_t')}
    onClose={onClose}
    actions={[{ label: wt('pl.dup_save'), primary: true, onPress: onSave }]}
  >
    <TrText style={WT.body}>{wt('pl.dup_b', { n: name.trim() })}</TrText>
    <LinkList
      rows={namesakes.map(each => ({
        key: each.id,
        title: each.name,
        sub: dotted(each.company, each.trade, !each.active && wt('pl.inactive')),
        ctx: wt('pl.dup_open'),
        onPress: () => onOpen(each.id),
      }))}
    />
    <TrText style={WT.note}>{wt('pl.dup_h')}</TrText>
  </Sheet>
);
