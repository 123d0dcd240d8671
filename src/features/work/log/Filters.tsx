import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { DateField } from '@/shared/forms/calendar/DateField';
import { emptyWorkFilters, type WorkLogFilters } from './filters';
import type { WorkLogReply } from './records';

type Props = {
  /** Missing until the first one is there: it names the people and steps to choose from. */
  log?: WorkLogReply;
  filters: WorkLogFilters;
  onChange: (filters: WorkLogFilters) => void;
};

export function Filters({ log, filters, onChange }: Props) {
  const change = (next: Partial<WorkLogFilters>) => onChange({ ...filters, ...next });
  return (
    <View style={styles.filters}>
      <Row>
        {(['from', 'to'] as const).map(field => (
          <DateField
            key={field}
            past
            clear
            label={wt(`hg.wl_${field}`)}
            value={filters[field]}
            max={log?.today}
            onChange={day => change({ [field]: day })}
            style={half}
          />
        ))}
      </Row>
      {log && <Selects log={log} filters={filters} onChange={change} />}
      {Object.values(filters).some(Boolean) && (
        <Button kind="ghost" icon="x" title={wt('common.clear_filters')} onPress={() => onChange(emptyWorkFilters())} />
      )}
    </View>
  );
}

type SelectsProps = { log: WorkLogReply; filters: WorkLogFilters; onChange: (change: Partial<WorkLogFilters>) => void };

function Selects({ log, filters: { who, step, area }, onChange }: SelectsProps) {
  // Whoever was chosen in another project stays chosen, and in view.
  const people = who && !log.people.includes(who) ? [who, ...log.people] : log.people;
  const steps = log.steps.filter(each => !area || each.area === area);
  return (
    <Row>
      <Select
        label={wt('hg.wl_by')}
        value={who}
        options={[['', wt('hg.wl_all_people')], ...people.map(name => [name, name] as const)]}
        onChange={name => onChange({ who: name })}
        style={half}
      />
      <Select
        label={wt('hg.wl_step')}
        value={step}
        options={[['', wt('hg.wl_all_steps')], ...steps.map(({ key, name }) => [key, name] as const)]}
        onChange={key => onChange({ step: key })}
        style={half}
      />
      {log.both && (
        <Select
          label={wt('hg.area')}
          value={area}
          options={[['', wt('hg.wl_all_areas')], ...log.areas.map(each => [each, wt(`common.${each}`)] as const)]}
          onChange={chosen => onChange({ area: chosen, step: '' })}
          style={half}
        />
      )}
    </Row>
  );
}

const styles = StyleSheet.create({ filters: { gap: 8 } });
