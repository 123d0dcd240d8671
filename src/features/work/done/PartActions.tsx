import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { openHref } from '@/shell/links/openHref';
import { partHref } from '@/shell/links/partHref';
import type { WorkUnit } from '@/steel/workRecords';
import { workShipKey } from '../units/model';
import type { CardActions, Setting } from './setting';

type Props = { pid: number; setting: Setting; unit: WorkUnit; actions: CardActions };

/** Where else a part is worked on. */
export function PartActions({ pid, setting, unit, actions }: Props) {
  const key = workShipKey(unit.key);
  const open = (tab?: string) => openHref(partHref(pid, key, tab), unit.no);
  return (
    <Row>
      {setting.can.part && <Button title={wt('hg.part_page')} onPress={() => open()} />}
      {setting.can.part && <Button icon="cam" title={wt('hg.add_photo')} onPress={() => open('foto')} />}
      {setting.can.ncr && <Button title={wt('hg.ncr_report')} onPress={() => actions.onForm({ name: 'ncr', unit })} />}
      <Button
        title={wt('hg.rev_enter')}
        onPress={() => openHref(`/revizyon.php?pid=${pid}&unit=${unit.kind}:${encodeURIComponent(unit.id)}`)}
      />
    </Row>
  );
}
