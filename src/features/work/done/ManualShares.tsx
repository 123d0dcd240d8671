import { StyleSheet } from 'react-native';
import { confirm } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { firstNames } from '../names';
import type { Setting } from './setting';
import type { Work } from './useWork';

/** Says which parts have no share of the project yet, where shares are set by hand. */
export function ManualShares({ work, setting, onEnter }: { work: Work; setting: Setting; onEnter: () => void }) {
  const { manual, can } = setting;
  if (!manual?.on || !manual.missing.length) return null;
  const n = manual.missing.length;

  async function fill() {
    if (!(await confirm(wt('hg.man_fill_q'), '', wt('hg.man_fill')))) return;
    await api(`/api/work.php?a=pay_fill&pid=${work.pid}`, {});
    await work.refresh();
  }

  if (!can.pay) return <TrText style={WT.note}>{wt('hg.man_info', { n })}</TrText>;
  return (
    <Panel bodyStyle={styles.body}>
      <TrText style={WT.text}>{wt('hg.man_t', { n })}</TrText>
      <TrText style={WT.note}>
        {dotted(firstNames(manual.missing), wt(manual.counted ? 'hg.man_counted' : 'hg.man_not'))}
      </TrText>
      <Row>
        <Button title={wt('hg.man_fill')} disabled={work.isSaving} onPress={fill} style={half} />
        <Button title={wt('hg.man_enter')} disabled={work.isSaving} onPress={onEnter} style={half} />
      </Row>
    </Panel>
  );
}

const styles = StyleSheet.create({ body: { gap: 8 } });
