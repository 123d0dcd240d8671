import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { Tag } from '@/kit/Tag';
import { Field, TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import type { Area } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import type { CertRequirement, ChecklistRecord } from './records';
import { saveChecklist } from './requests';
import { askedFor, termsOf } from './rules';
import type { StepSheet } from './stepSheet';

type Wanted = { cert_code: string; area: Area };

/** The certificates that a project asks for, who lacks them, and further ones. */
export function Certificates({ pid, record, query, skip, onClose }: StepSheet) {
  const { requirements, can_write: mayEdit } = record;

  /** Of each certificate an area has one requirement: a colleague may have made another one of it. */
  const change = (action: string, { cert_code, area }: Wanted, asked?: ReturnType<typeof termsOf>, body = {}) =>
    asSeen({
      shown: record,
      look: query.look,
      read: now => ({ asked: askedFor(now, cert_code, area) }),
      wanted: { asked },
      send: () => query.change(() => saveChecklist(pid, action, { cert_code, area, ...body }), 'reply'),
    });

  const add = ({ min_count, isAll, ...of }: NewRequirement) =>
    change('req_add', of, termsOf(isAll, min_count), { min_count, scope: isAll ? 'all' : 'some' });

  return (
    <Sheet
      visible
      title={wt('setup.s.certs')}
      onClose={onClose}
      actions={[...skip, { label: wt('common.close'), onPress: onClose }]}
    >
      {!requirements.length && <TrText style={WT.text}>{wt('team.no_reqs')}</TrText>}
      {requirements.map(each => (
        <Requirement
          key={`${each.cert_code} ${each.area}`}
          name={nameOf(record, each.cert_code)}
          requirement={each}
          onRemove={mayEdit && each.source === 'manual' ? () => change('req_delete', each) : undefined}
        />
      ))}
      {mayEdit && <AddRequirement names={record.cert_names} onAdd={add} />}
      <Button
        kind="ghost"
        icon="user"
        title={wt('setup.team_page')}
        onPress={() => {
          onClose();
          openHref(`/project_team.php?pid=${pid}`);
        }}
      />
    </Sheet>
  );
}

const nameOf = ({ cert_names }: ChecklistRecord, code: string) => cert_names[code] ?? code;

type RequirementProps = { name: string; requirement: CertRequirement; onRemove?: () => Promise<unknown> };

function Requirement({ name, requirement, onRemove }: RequirementProps) {
  const { area, scope, min_count, source, ok, holders, in_area, missing } = requirement;
  return (
    <View style={styles.requirement}>
      <View style={styles.texts}>
        <TrText style={WT.bodyB}>{name}</TrText>
        <TrText style={WT.note}>
          {dotted(
            wt(area === 'shop' ? 'common.shop' : 'common.site'),
            scope === 'all' ? wt('team.req_all') : wt('team.req_some', { n: toNumber(min_count) }),
            source === 'manual' && wt('setup.manual'),
          )}
        </TrText>
        <Tag tone={ok ? 'done' : 'bad'} text={wt('team.has', { a: toNumber(holders), b: toNumber(in_area) })} />
        {!ok && missing.length > 0 && (
          <TrText style={WT.cap}>{t('Belgesi olmayan: {n}', { n: missing.map(({ name }) => name).join(', ') })}</TrText>
        )}
      </View>
      {onRemove && <Button kind="ghost" icon="trash" a11y={`${wt('common.delete')}: ${name}`} onPress={onRemove} />}
    </View>
  );
}

type NewRequirement = Wanted & { min_count: string; isAll: boolean };

type AddProps = { names: Record<string, string>; onAdd: (requirement: NewRequirement) => Promise<unknown> };

/** Keeps what was chosen, as the next one is often much the same. */
function AddRequirement({ names, onAdd }: AddProps) {
  const [form, setForm] = useState<NewRequirement>({
    cert_code: Object.keys(names)[0] ?? '',
    area: 'site',
    min_count: '1',
    isAll: false,
  });
  const change = (changed: Partial<NewRequirement>) => setForm({ ...form, ...changed });
  return (
    <View style={styles.form}>
      <TrText accessibilityRole="header" style={WT.h3}>
        {wt('setup.extra')}
      </TrText>
      <Select
        label={wt('people.cert_type')}
        options={Object.entries(names)}
        value={form.cert_code}
        onChange={cert_code => change({ cert_code })}
      />
      <Row style={styles.top}>
        <Field label={wt('team.area')}>
          <SegTabs
            options={[
              ['site', wt('common.site')],
              ['shop', wt('common.shop')],
            ]}
            value={form.area}
            onChange={area => change({ area })}
          />
        </Field>
        <TextField
          label={wt('setup.persons')}
          keyboardType="number-pad"
          editable={!form.isAll}
          value={form.min_count}
          onChangeText={text => change({ min_count: text.replace(/\D/g, '') })}
          style={styles.count}
        />
      </Row>
      <Check label={wt('team.req_all')} value={form.isAll} onChange={isAll => change({ isAll })} />
      <Button icon="plus" title={wt('common.add')} onPress={() => onAdd(form)} />
    </View>
  );
}

const styles = StyleSheet.create({
  requirement: { flexDirection: 'row', gap: 8, paddingBottom: 12, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  texts: { flex: 1, gap: 4 },
  form: { gap: 10 },
  top: { alignItems: 'flex-start' },
  count: { flexGrow: 1, flexBasis: 90 },
});
