import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';

type Question = { title: string; msg: string; yes: string; answer: (isYes: boolean) => void };

/** A question within a form: the element to place there, and what asks it. A second question takes the first as declined. */
export function useInlineAsk() {
  const [question, setQuestion] = useState<Question | null>(null);
  // The second may come before the first is drawn.
  const answerFirst = useRef<Question['answer']>(undefined);

  function ask(title: string, msg: string, yes: string): Promise<boolean> {
    answerFirst.current?.(false);
    return new Promise(resolve => {
      const answer = (isYes: boolean) => {
        setQuestion(null);
        resolve(isYes);
      };
      answerFirst.current = answer;
      setQuestion({ title, msg, yes, answer });
    });
  }

  const element = question && (
    <View aria-live="polite" style={styles.box}>
      <TrText style={WT.text}>
        <TrText style={styles.title}>{question.title} </TrText>
        {question.msg}
      </TrText>
      <Row>
        <Button sm kind="pri" title={question.yes} onPress={() => question.answer(true)} />
        <Button sm title={t('Vazgeç')} onPress={() => question.answer(false)} />
      </Row>
    </View>
  );
  return [element, ask] as const;
}

const styles = StyleSheet.create({
  box: {
    gap: 8,
    padding: 12,
    borderWidth: 1,
    borderColor: W.redLn,
    borderRadius: W.r.ctl,
    backgroundColor: W.redBg,
  },
  title: { fontFamily: F.b, color: W.red },
});
