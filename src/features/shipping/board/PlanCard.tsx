import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { LoadBar } from '../forms/LoadBar';
import { loadText, tripText } from '../model/load';
import { openShippingPlanPdf } from '../model/planDocument';
import type { ShippingPlan } from '../records';
import { deletePlan, unplanChosen } from './deeds';
import type { BoardHost } from './host';
import { PackPanel } from './PackPanel';
import { PlannedUnits } from './PlannedUnits';

/** One truck: how full it is, and what is on it. */
export function PlanCard({ host, plan }: { host: BoardHost; plan: ShippingPlan }) {
  const { data: boot, canPack, openSheet } = host;
  const { id, no, kg, cap_t, over, over_by, over_at, packs, units } = plan;
  return (
    <Panel
      title={no}
      lead={tripText(plan)}
      extra={
        <>
          {over && <Tag text={wt('shp.over')} tone="late" />}
          {canPack && <PdfButton sm onPress={() => openShippingPlanPdf(plan, boot.proj)} />}
        </>
      }
      bodyStyle={styles.body}
    >
      <View style={styles.lines}>
        <LoadBar kg={toNumber(kg)} add={0} cap={toNumber(cap_t)} />
        <TrText style={WT.text}>{loadText(plan)}</TrText>
        {packs.length > 0 && <TrText style={WT.note}>{wt('shp.packs', { l: packs.join(', ') })}</TrText>}
        {over && !!over_by && <TrText style={WT.note}>{wt('shp.over_who', { who: over_by, d: fmtD(over_at) })}</TrText>}
      </View>
      {canPack && (
        <Row>
          <Button icon="plus" title={wt('shp.add_parts')} onPress={() => openSheet({ name: 'add', plan })} />
          <Button title={wt('shp.edit')} onPress={() => openSheet({ name: 'plan', plan })} />
        </Row>
      )}
      {units.length ? (
        <PlannedUnits host={host} units={units} plan={id} />
      ) : (
        !packs.length && (
          <EmptyList none={wt(canPack ? 'shp.empty_plan_add' : 'shp.empty_plan')} noMatch={null} done={null} />
        )
      )}
      {canPack && (
        <Row>
          {units.length > 0 && <Button title={wt('shp.rm_sel')} onPress={() => unplanChosen(host, plan)} />}
          <Button kind="ghost" title={wt('shp.del')} onPress={() => deletePlan(host, plan)} />
        </Row>
      )}
      {canPack && units.length > 0 && <PackPanel host={host} plan={plan} />}
    </Panel>
  );
}

const styles = StyleSheet.create({ body: { gap: 12 }, lines: { gap: 4 } });
