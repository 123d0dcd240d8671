import { StyleSheet, View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { createOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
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
  const { templates = [], scope = 'full' } = query.data ?? {};
  const { values, edit: type, save, leave } = useDraft(`scope template ${pid}`, { name: '' });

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

  async function keep() {
    const name = values.name.trim();
    if (!name) throw new Error(wt('kur.err.tpl_name'));
    const body = { name, data: scopePayload(model) };
    // A scope that nobody has changed since goes by the name of its template.
    const named = isDirty ? {} : { tpl_name: name };
    const send = () =>
      query.change(
        () => saveSetup<Listed>(pid, 'tpl_save', body),
        (now, reply) => ({ ...put(now, reply), ...named }),
      );
    const kept = await save(() =>
      createOnce<number, Listed | undefined>(`scope template ${pid}`, {
        known: templates.map(({ id }) => id),
        body: { name },
        send,
        async find(isMine) {
          const now = await query.look();
          return now.templates.some(template => isMine(template.id, template.name)) ? { reply: now } : undefined;
        },
      }),
    );
    if (!kept) return;
    if (isDirty) edit(now => ({ ...now, tpl_name: name }));
    tell(wt('kur.st.tpl_saved'));
    onClose();
  }

  return (
    <Sheet visible title={wt('kur.st.tpl')} sub={wt('kur.st.tpl_h')} onClose={() => leave(onClose)}>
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
        value={values.name}
        onChangeText={name => type({ name })}
      />
      <Button icon="plus" title={wt('kur.st.tpl_save')} onPress={keep} />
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
