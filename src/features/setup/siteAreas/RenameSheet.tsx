import { asSeen } from '@/core/asSeen';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { areaFault } from './names';
import type { AreaData, SiteArea } from './records';

type Props = {
  pid: number;
  area: SiteArea;
  look: () => Promise<AreaData>;
  onSend: (body: object) => Promise<AreaData | undefined>;
  onClose: () => void;
};

export function RenameSheet({ pid, area: { name, n }, look, onSend, onClose }: Props) {
  const { values, edit, save, leave } = useDraft(`area ${pid} ${name}`, { to: name });

  async function rename() {
    const to = values.to.trim();
    if (to === name) return onClose();
    const isThere = (wanted: string) => (data: AreaData) => data.areas.some(area => area.name === wanted);
    const read = (data: AreaData) => ({ isOld: isThere(name)(data), isNew: isThere(to)(data) });
    const reply = await save(() =>
      asSeen({
        shown: { areas: [{ name, n }] },
        async look() {
          const now = await look();
          // Under its new name it may be there already, when an answer was lost.
          const fault =
            isThere(name)(now) &&
            areaFault(
              to,
              now.areas.filter(area => area.name !== name),
            );
          if (fault) throw new Error(fault);
          return now;
        },
        read,
        wanted: { isOld: false, isNew: true },
        send: () => onSend({ op: 'rename', name, to }),
      }),
    );
    if (reply !== undefined) onClose();
  }

  return (
    <Sheet
      visible
      title={wt('kur.konum.rename')}
      sub={name}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: rename }]}
    >
      <TrText style={WT.body}>{wt('kur.konum.rename_q', { n: name })}</TrText>
      <TextField label={wt('kur.konum.name')} maxLength={120} value={values.to} onChangeText={to => edit({ to })} />
    </Sheet>
  );
}
