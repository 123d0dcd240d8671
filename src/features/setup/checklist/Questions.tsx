import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { NumIn } from '@/kit/NumIn';
import { Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Sheet } from '@/kit/Sheet';
import { W, WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { TrText } from '@/ui/TrText';
import type { CertQuestion } from './records';
import { saveChecklist } from './requests';
import { type Answer, answersOf, whole } from './rules';
import type { StepSheet } from './stepSheet';

/** Which certificates the work of a project needs. */
export function Questions({ pid, record, query, skip, onClose, onSaved }: StepSheet) {
  const { questions, cert_names, can_write: mayEdit } = record;
  const { values, newer, edit, drop, saveOver } = useDraft(`setup answers ${pid}`, answersOf(record), {
    question: { title: wt('kur.leave') },
  });

  async function save() {
    await saveOver({
      look: query.look,
      read: answersOf,
      send: answers => query.change(() => saveChecklist(pid, 'save_answers', { answers }), 'reply'),
    });
    onSaved(true);
  }

  return (
    <Sheet
      visible
      title={wt('setup.s.questions')}
      onClose={onClose}
      actions={mayEdit ? [...skip, { label: wt('common.save'), primary: true, onPress: save }] : []}
    >
      <TrText style={WT.text}>{wt('setup.q_lead')}</TrText>
      {questions.map(question => {
        const { key, cert } = question;
        const answer = values[key];
        return (
          answer && (
            <View key={key} style={styles.question}>
              <TrText style={WT.bodyB}>{wt(`setup.q.${key}`)}</TrText>
              <TrText style={WT.note}>{dotted(cert_names[cert] ?? cert, wt(`setup.qh.${key}`))}</TrText>
              <AnswerRow
                question={question}
                answer={answer}
                mayEdit={mayEdit}
                onChange={change => edit({ [key]: { ...answer, ...change } })}
              />
              <NewerNote text={newer[key] && answerText(newer[key], question)} onDrop={() => drop([key])} />
            </View>
          )
        );
      })}
    </Sheet>
  );
}

const isForSome = ({ scope }: CertQuestion) => scope === 'some';

const answerText = ({ on, n }: Answer, question: CertQuestion) =>
  on ? dotted(wt('common.yes'), isForSome(question) && `${n} ${wt('setup.persons')}`) : wt('common.no');

type RowProps = {
  question: CertQuestion;
  answer: Answer;
  mayEdit: boolean;
  onChange: (change: Partial<Answer>) => void;
};

function AnswerRow({ question, answer: { on, n }, mayEdit, onChange }: RowProps) {
  const text = wt(`setup.q.${question.key}`);
  return (
    <Row>
      <SegTabs
        disabled={!mayEdit}
        hint={text}
        options={[
          ['1', wt('common.yes')],
          ['0', wt('common.no')],
        ]}
        value={on ? '1' : '0'}
        onChange={answer => onChange({ on: answer === '1' })}
      />
      {on && isForSome(question) && (
        <NumIn
          width={56}
          disabled={!mayEdit}
          a11y={`${text} · ${wt('setup.persons')}`}
          limit={whole(2, 1)}
          value={n}
          onChange={n => onChange({ n: Number(n) })}
        />
      )}
      {on && <TrText style={WT.text}>{wt(isForSome(question) ? 'setup.persons' : 'setup.everyone')}</TrText>}
    </Row>
  );
}

const styles = StyleSheet.create({
  question: { gap: 6, paddingTop: 12, borderTopWidth: 1, borderTopColor: W.ln2 },
});
