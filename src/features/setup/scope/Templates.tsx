import { StyleSheet, View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { loadSetup, saveSetup } from '../base/requests';
import { scopePayload } from './model';
import {
  readTemplate,
  type ScopeModel,
  type ScopeRecord,
  type ScopeTemplate,
  type ScopeUses,
  type TemplateScope,
} from './records';
import { scopeApplyTemplate } from './template';
import type { EditScope } from './useScope';

type Props = {
  pid: number;
  query: DataQuery<ScopeRecord>;
  model: ScopeModel;
  uses: ScopeUses;
  isDirty: boolean;
  edit: EditScope;
  tell: (text: string) => void;
  onClose: () => void;
};

type Listed = Pick<ScopeRecord, 'templates'>;

const put = (now: ScopeRecord, { templates }: Listed) => ({ ...now, templates });

/** Scopes of other projects, to begin with; and this one, for others. */
export function Templates({ pid, query, model, uses, isDirty, edit, tell, onClose }: Props) {
  const record = query.data as ScopeRecord;
  const { templates, scope } = record;

  const form = useRecordForm({
    name: `scope template ${pid}`,
    isInline: true,
    host: { data: record, look: query.look },
    rows: now => now.templates,
    by: ({ by }) => by,
    formOf: () => ({ name: '' }),
    textOf: ({ name }) => name,
    check({ name }) {
      if (!name.trim()) throw new Error(wt('kur.err.tpl_name'));
    },
    create({ name }) {
      const tpl_name = name.trim();
      return query.change(
        () => saveSetup<Listed>(pid, 'tpl_save', { name: tpl_name, data: scopePayload(model) }),
        // A scope that nobody has changed since goes by the name of its template.
        (now, reply) => ({ ...put(now, reply), ...(!isDirty && { tpl_name }) }),
      );
    },
    found: ({ name }, now) => ({ text: name, reply: now }),
    onClose,
    onStored(_, { name }) {
      if (isDirty) edit(now => ({ ...now, tpl_name: name.trim() }));
      tell(wt('kur.st.tpl_saved'));
    },
  });

  async function load({ id, name }: ScopeTemplate) {
    if (model.steps.length && !(await confirm(wt('kur.st.tpl_load'), wt('kur.st.tpl_q', { n: name })))) return;
    const { data } = await loadSetup<{ data: TemplateScope }>(pid, 'tpl_get', { id });
    edit(now => scopeApplyTemplate(now, readTemplate(data), name, scope, uses));
    onClose();
  }

  async function remove({ id, name }: ScopeTemplate) {
    if (!(await confirm(wt('kur.del'), wt('kur.st.tpl_del_q', { n: name })))) return;
    await query.change(() => saveSetup<Listed>(pid, 'tpl_del', { id }), put);
  }

  return (
    <Sheet visible title={wt('kur.st.tpl')} sub={wt('kur.st.tpl_h')} onClose={form.close}>
      <TrText style={WT.note}>{wt('kur.st.tpl_load_h')}</TrText>
      {templates.map(template => {
        const { id, name, n, system, source, by, at } = template;
        return (
          <View key={id} style={styles.template}>
            <View style={styles.text}>
              <TrText style={WT.bodyB}>{name}</TrText>
              <TrText style={WT.note}>
                {dotted(wt('kur.st.tpl_n', { n }), ...(system ? [wt('kur.st.tpl_sys')] : [source, by, at && fmtD(at)]))}
              </TrText>
            </View>
            <Row>
              <Button
                title={wt('kur.st.tpl_load')}
                a11y={`${wt('kur.st.tpl_load')}: ${name}`}
                onPress={() => load(template)}
              />
              {!system && <Button icon="trash" a11y={`${wt('kur.del')}: ${name}`} onPress={() => remove(template)} />}
            </Row>
          </View>
        );
      })}
      <TextField
        label={wt('kur.st.tpl_name')}
        hint={wt('kur.st.tpl_save_h')}
        placeholder={wt('kur.st.tpl_name_ph')}
        maxLength={120}
        value={form.values.name}
        onChangeText={name => form.edit({ name })}
      />
      <Button icon="plus" title={wt('kur.st.tpl_save')} onPress={form.store} />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  template: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    paddingBottom: 12,
    borderBottomWidth: 1,
    borderBottomColor: W.ln2,
  },
  text: { flexGrow: 1, flexBasis: 160 },
});
