import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { hoursText, unitLabel } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import type { DraftFields } from '@/core/useDraft';
import { numberText, percentText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import type { Area } from '@/steel/records';
import type { ProjectScope } from '@/steel/stepRecords';
import { TrText } from '@/ui/TrText';
import type { PartUnit, SetupPartType, SpeedSuggestions } from './records';
import { AREAS, hasSide, hoursIn, isActive, setupTypeSpeed, type TypeFields, typeTitle } from './rules';
import { TypeDetails } from './TypeDetails';

type Props = {
  pid: number;
  type: SetupPartType;
  scope: ProjectScope;
  /** Kilograms of all active types. */
  total: number;
  suggest: SpeedSuggestions;
  mayEdit: boolean;
  draft: DraftFields<TypeFields>;
  /** Another unit brings its speeds along. */
  onUnit: (unit: PartUnit) => Promise<void>;
};

/** A part type: how much there is of it, and its speeds. What is seldom changed unfolds. */
export function TypeCard({ pid, type, scope, total, suggest, mayEdit, draft, onUnit }: Props) {
  const { newer, edit, drop } = draft;
  const [isOpen, setOpen] = useState(false);
  const { key, unit, color, kg, qty } = type;
  const isOn = isActive(type);
  const planned = AREAS.map(area => hoursIn(type, area, scope));
  const share = isOn && total ? percentText((100 * toNumber(kg)) / total, 1) : '';
  const amount =
    toNumber(qty) && `${numberText(qty, toNumber(qty) < 10 && toNumber(qty) % 1 ? 2 : 0)} ${unitLabel(unit)}`;

  function speed(area: Area) {
    const field = `${area} ${key}`;
    const label = dotted(wt(`kur.ty.sp_${area}`), `${unitLabel(unit)}/${wt('kur.hr')}`);
    if (!hasSide(type, area, scope)) return null;
    const { v, from } = suggest[`${key}:${area}`] ?? {};
    const isNews = v && Math.abs(v - setupTypeSpeed(type[area])) > 0.01;
    return (
      <View key={area} style={[half, styles.speed]}>
        <TextField
          label={label}
          accessibilityLabel={`${label}: ${typeTitle(type)}`}
          hint={isNews ? dotted(wt('kur.ty.sug', { v: numberText(v, 2) }), from) : undefined}
          value={String(type[area] ?? '')}
          onChangeText={text => edit({ [field]: text })}
          keyboardType="decimal-pad"
          editable={mayEdit}
        />
        <NewerNote text={newer[field]?.toString()} onDrop={() => drop([field])} />
      </View>
    );
  }

  return (
    <Panel
      compactHeader
      title={typeTitle(type)}
      lead={dotted(amount, unit !== 'kg' && toNumber(kg) && `${numberText(kg)} kg`, toNumber(kg) && share)}
      extra={
        <>
          <View style={[styles.colour, { backgroundColor: color || W.mut }]} />
          <Button
            sm
            kind="ghost"
            aria-expanded={isOpen}
            a11y={`${wt('kur.edit')}: ${typeTitle(type)}`}
            onPress={() => setOpen(!isOpen)}
          />
        </>
      }
      bodyStyle={styles.body}
    >
      {!isOn && <Tag text={wt('kur.inactive')} />}
      {isOn && planned.includes(null) && <Tag tone="bad" text={t('Hız eksik')} />}
      <Row style={styles.speeds}>{AREAS.map(speed)}</Row>
      {planned.some(Boolean) && (
        <TrText style={WT.note}>
          {`${wt('kur.ty.plan')}: ${planned.map(hours => hoursText(hours || null)).join(' / ')} ${wt('kur.hr')}`}
        </TrText>
      )}
      {isOpen && <TypeDetails {...{ pid, type, mayEdit, draft, onUnit }} />}
    </Panel>
  );
}

const styles = StyleSheet.create({
  colour: { width: 16, height: 16, borderRadius: W.r.tag },
  body: { gap: 8 },
  speeds: { alignItems: 'flex-start' },
  speed: { gap: 8 },
});
