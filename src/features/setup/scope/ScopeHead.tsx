import { StyleSheet } from 'react-native';
import { confirm } from '@/core/dialogs';
import { useLeaveScreen } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { WT } from '@/kit/tables';
import { push } from '@/shell/links/go';
import { MoreLink } from '@/shell/links/MoreLink';
import { TrText } from '@/ui/TrText';
import { usesOf } from './model';
import type { ScopeModel, ScopeRecord } from './records';
import { emptyTemplate, scopeApplyTemplate } from './template';
import type { EditScope } from './useScope';

type Props = {
  pid: number;
  record: ScopeRecord;
  model: ScopeModel;
  isDirty: boolean;
  mayEdit: boolean;
  edit: EditScope;
  onAdopt: () => Promise<void>;
  onTemplates: () => void;
  onWeights: () => void;
};

/** The project's part of the work, the template of its steps, and what parts count by. */
export function ScopeHead({ pid, record, model, isDirty, mayEdit, edit, onAdopt, onTemplates, onWeights }: Props) {
  const { scope, scope_done } = record;
  const mode = model.weight_mode;
  const leave = useLeaveScreen();

  async function empty() {
    if (model.steps.length && !(await confirm(wt('kur.st.tpl_empty'), wt('kur.st.empty_q')))) return;
    edit(now => scopeApplyTemplate(now, emptyTemplate(now), '', scope, usesOf(record)));
  }

  function openWeights() {
    if (mode !== record.weight_mode) throw new Error(wt('kur.st.save_first'));
    onWeights();
  }

  return (
    <Panel flush title={wt('kur.s.scope')}>
      <Sec>
        <TrText style={WT.bodyB}>{wt(`kur.scope.${scope}`)}</TrText>
        <TrText style={WT.note}>{`${wt(`kur.scope_h.${scope}`)} ${wt('kur.st.scope_h')}`}</TrText>
        <MoreLink
          title={wt('kur.st.scope_where')}
          onPress={() => leave(() => push({ pathname: '/projectsetup', params: { pid, step: 'resp' } }))}
        />
      </Sec>
      <Sec title={wt('kur.st.tpl')} style={styles.section}>
        <TrText style={WT.text}>
          {dotted(wt('kur.st.tpl_cur', { n: model.tpl_name || wt('kur.st.tpl_own') }), isDirty && wt('kur.st.changed'))}
        </TrText>
        {mayEdit && (
          <>
            <Row>
              <Button title={wt('kur.st.tpl')} icon="list" onPress={onTemplates} />
              <Button title={wt('kur.st.tpl_empty')} onPress={empty} />
            </Row>
            {!scope_done && !isDirty && model.steps.length > 0 && (
              <>
                <Button kind="pri" icon="check" title={wt('kur.st.use')} onPress={onAdopt} />
                <TrText style={WT.note}>{wt('kur.st.use_h')}</TrText>
              </>
            )}
          </>
        )}
      </Sec>
      <Sec last title={wt('kur.st.wm')} style={styles.section}>
        <SegTabs
          full
          options={[
            ['kg', wt('kur.st.wm_kg')],
            ['manual', wt('kur.st.wm_man')],
          ]}
          value={mode}
          disabled={!mayEdit}
          onChange={weight_mode => edit(now => ({ ...now, weight_mode }))}
        />
        <TrText style={WT.note}>{wt(mode === 'manual' ? 'kur.st.wm_man_h' : 'kur.st.wm_kg_h')}</TrText>
        {mode === 'manual' && (
          <>
            <Button title={wt('kur.st.wedit')} onPress={openWeights} />
            <TrText style={WT.note}>{wt('kur.st.wedit_h')}</TrText>
          </>
        )}
      </Sec>
    </Panel>
  );
}

const styles = StyleSheet.create({ section: { gap: 8 } });
