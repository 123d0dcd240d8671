import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { sum } from '@/core/figures';
import { dotted, t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Fact, FactList } from '@/kit/Fact';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { ScrollTable } from '@/kit/ScrollTable';
import type { DataColumn } from '@/kit/tableLines';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { useIsNarrow } from '../useIsNarrow';
import { crewFigure, NONE, stageFigures } from './figures';
import { drawnColor, idOf } from './form';
import type { StageDeed } from './host';
import type { CrewArea, PlannedStage, StagePlan } from './plan';

type Props = { plan: StagePlan; canWrite: boolean; onOpen: (deed: StageDeed, stage: PlannedStage) => void };

/** All stages with their figures and crews: a table where there is room for one, else cards. */
export function StageList({ plan, canWrite, onOpen }: Props) {
  const isNarrow = useIsNarrow();
  const { stages, unassigned } = plan;
  const first = stages[0];

  const buttons = (stage: PlannedStage) => (
    <Row>
      <Button title={t('Ekip')} onPress={() => onOpen('crew', stage)} />
      <Button title={t('Parça Ata')} onPress={() => onOpen('parts', stage)} />
      <Button title={t('Düzenle')} onPress={() => onOpen('edit', stage)} />
    </Row>
  );
  return (
    <Panel title={t('Aşamalar')} flush>
      {isNarrow ? (
        stages.map(stage => <StageCard key={idOf(stage.row)} stage={stage} buttons={canWrite && buttons(stage)} />)
      ) : (
        <ScrollTable
          columns={columnsWith(canWrite && buttons)}
          rows={stages}
          keyOf={({ row }) => idOf(row)}
          empty={NONE}
        />
      )}
      {isNarrow && !first && <EmptyList none={NONE} noMatch={null} done={null} />}
      {unassigned.length > 0 && (
        <Row style={styles.unassigned}>
          <WIcon name="alert" color={W.red} />
          <TrText style={[WT.text, styles.text]}>
            {dotted(
              t('Aşamaya atanmamış {n} birim', { n: numberText(unassigned.length) }),
              `${numberText(sum(unassigned, ({ kg }) => kg))} kg`,
            )}
          </TrText>
          {canWrite && first && <Button title={t('Parça Ata')} onPress={() => onOpen('parts', first)} />}
        </Row>
      )}
    </Panel>
  );
}

const Colour = ({ row }: PlannedStage) => <View style={[styles.colour, { backgroundColor: drawnColor(row.color) }]} />;

const Crew = ({ stage, area }: { stage: PlannedStage; area: CrewArea }) => {
  const { text, color } = crewFigure(stage, area);
  return <TrText style={[WT.bodyB, { color }]}>{text}</TrText>;
};

function StageCard({ stage, buttons }: { stage: PlannedStage; buttons: ReactNode }) {
  return (
    <Sec>
      <View style={styles.card}>
        <View style={styles.head}>
          <Colour {...stage} />
          <TrText style={[WT.body, styles.text]}>
            <TrText style={WT.id}>{stage.code}</TrText> {stage.row.name || NONE}
          </TrText>
          <TrText style={WT.bodyB}>{percentText(stage.pct, 1)}</TrText>
        </View>
        <FactList>
          {stageFigures().map(({ key, title, show }) => {
            const { text, color = W.ink } = show(stage);
            return (
              <View key={key} style={styles.figure}>
                <TrText style={WT.cap}>{title}</TrText>
                <TrText style={[WT.body, { color }]}>{text}</TrText>
              </View>
            );
          })}
          <Fact label={t('Ekip (atanan/gerekli)')}>
            <View style={styles.crews}>
              <TrText style={WT.text}>
                {t('İmalat (atölye)')}: <Crew stage={stage} area="imalat" />
              </TrText>
              <TrText style={WT.text}>
                {t('Montaj (şantiye)')}: <Crew stage={stage} area="montaj" />
              </TrText>
            </View>
          </Fact>
        </FactList>
        {buttons}
      </View>
    </Sec>
  );
}

const columnsWith = (buttons: false | ((stage: PlannedStage) => ReactNode)): DataColumn<PlannedStage>[] => [
  {
    key: 'code',
    title: t('Kod'),
    width: 70,
    render: stage => (
      <View style={styles.head}>
        <Colour {...stage} />
        <TrText style={WT.id}>{stage.code}</TrText>
      </View>
    ),
  },
  { key: 'name', title: t('Ad (aşama)'), width: 170, render: ({ row }) => row.name },
  ...stageFigures().map(({ show, ...column }) => ({
    ...column,
    render(stage: PlannedStage) {
      const { text, color = W.ink } = show(stage);
      return <TrText style={[column.key === 'ph' ? WT.bodyB : WT.text, { color }]}>{text}</TrText>;
    },
  })),
  { key: 'pc', title: '%', width: 72, num: true, render: ({ pct }) => numberText(pct, 1) },
  {
    key: 'cr',
    title: t('Ekip (atanan/gerekli)'),
    width: 150,
    num: true,
    render: stage => (
      <View style={styles.head}>
        <Crew stage={stage} area="imalat" />
        <TrText style={WT.note}>·</TrText>
        <Crew stage={stage} area="montaj" />
      </View>
    ),
  },
  ...(buttons ? [{ key: 'ac', title: '', width: 360, render: buttons }] : []),
];

const styles = StyleSheet.create({
  card: { gap: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  colour: { width: 12, height: 12, borderRadius: 2 },
  text: { flex: 1 },
  crews: { gap: 4 },
  figure: { flexGrow: 1, flexBasis: 96 },
  unassigned: { paddingHorizontal: 16, paddingVertical: 12 },
});
