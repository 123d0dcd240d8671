import { StyleSheet, View } from 'react-native';
import { say } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Check } from '@/kit/Check';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { Grades } from './Grades';
import type { RiskHost } from './host';

type Chosen = { key: string; prob: number; impact: number };

type Props = RiskHost & { onClose: () => void };

/** Risks that most projects have. */
export function TemplateSheet({ pid, data: register, look, send, onClose }: Props) {
  const { values, edit, leave, save } = useDraft(`risk templates ${pid}`, { items: [] as Chosen[] });
  const { items } = values;

  async function add() {
    if (!items.length) throw new Error(wt('risk.tpl_none'));
    const reply = await save(async () => {
      const now = await look();
      // After a lost answer, or by a colleague, some are there already.
      const left = items.filter(({ key }) => now.templates.some(each => each.key === key && !each.added));
      return left.length ? send('tpl_add', { items: left }) : now;
    });
    if (!reply) return;
    onClose();
    say(wt('risk.tpl_done', { n: reply.added ?? items.length }));
  }

  return (
    <Sheet
      visible
      title={wt('risk.tpl_title')}
      sub={wt('risk.tpl_meta')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('risk.tpl_add'), primary: true, onPress: add }]}
    >
      <TrText style={WT.note}>{wt('risk.tpl_lead')}</TrText>
      {register.templates.map(({ key, title, measure, prob, impact, added }) => {
        const chosen = items.find(each => each.key === key);
        const others = items.filter(each => each !== chosen);
        return (
          <View key={key}>
            <Check
              label={title}
              sub={added ? wt('risk.tpl_added') : measure}
              value={!!added || !!chosen}
              disabled={added}
              onChange={isOn => edit({ items: isOn ? [...others, { key, prob, impact }] : others })}
            />
            {chosen && (
              <View style={styles.grades}>
                <Grades value={chosen} onChange={change => edit({ items: [...others, { ...chosen, ...change }] })} />
              </View>
            )}
          </View>
        );
      })}
    </Sheet>
  );
}

const styles = StyleSheet.create({ grades: { gap: 10, paddingLeft: 25, paddingBottom: 10 } });
