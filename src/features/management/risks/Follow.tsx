import { useState } from 'react';
import { View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Check } from '@/kit/Check';
import { useBusyPress } from '@/ui/useBusyPress';
import type { ManagementHost } from '../host';
import type { BlockOf } from '../records';

type Props = { host: ManagementHost; block: BlockOf<'follow'> };

/** Which projects the user wants to hear of. */
export const Follow = ({ host, block }: Props) => (
  <View>
    {block.items.map(item => (
      <Followed key={item.pid} host={host} item={item} />
    ))}
  </View>
);

/** Ticked at once; a tick that wasn't stored goes back. */
function Followed({
  host,
  item: { pid, label, on },
}: {
  host: ManagementHost;
  item: BlockOf<'follow'>['items'][number];
}) {
  const [isOn, setOn] = useState(!!on);
  const { press } = useBusyPress(async () => {
    const next = !isOn;
    setOn(next);
    try {
      await host.send('takip', { pid, on: next ? 1 : 0 });
    } catch (error) {
      setOn(isOn);
      throw error;
    }
    host.tell(wt(next ? 'yn.j.fol_on' : 'yn.j.fol_off'));
  });
  return <Check label={label} value={isOn} onChange={press} />;
}
