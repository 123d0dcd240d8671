import { useRef } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Tabs } from '@/kit/Tabs';
import type { AwBoard } from '../records';

type Props = {
  steps: AwBoard['steps'];
  /** How many pieces wait for each. */
  counts: ReadonlyMap<string, number>;
  value?: string;
  onChange: (step: string) => void;
};

/** The steps in a single line: there are a dozen, which would fill half the screen. */
export function StepTabs({ steps, counts, value, onChange }: Props) {
  const line = useRef<ScrollView>(null);
  const screen = useWindowDimensions().width;
  const all = [...steps, { key: 'done', name: wt('hg.aws_done') }];

  /** The step that the view opens with may be far along the line. */
  function showValue(width: number) {
    const place = all.findIndex(({ key }) => key === value) + 0.5;
    line.current?.scrollTo({ x: Math.max(0, (place / all.length) * width - screen / 2), animated: false });
  }

  return (
    <ScrollView
      ref={line}
      horizontal
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      onContentSizeChange={showValue}
    >
      <Tabs
        tight
        value={value}
        options={all.map(({ key, name }) => [key, name, counts.get(key) ?? 0] as const)}
        onChange={onChange}
        style={styles.line}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({ line: { flexWrap: 'nowrap' } });
