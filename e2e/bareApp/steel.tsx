import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import { buildBase } from '@/steel/model';

const RUNS = 7;

function median(run: () => unknown): number {
  const times = Array.from({ length: RUNS }, () => {
    const start = performance.now();
    run();
    return performance.now() - start;
  });
  return times.sort((a, b) => a - b)[Math.floor(RUNS / 2)] ?? 0;
}

/** How long the model of a large project takes against reading the same reply as JSON. */
export default function SteelModel() {
  const [ratio, setRatio] = useState<number>();
  useEffect(() => {
    async function measure() {
      const answer = await fetch('/api.php?action=steel_get_all&pid=7');
      const text = await answer.text();
      const reply = JSON.parse(text);
      const parsing = median(() => JSON.parse(text));
      setRatio(median(() => buildBase(reply)) / parsing);
    }
    measure();
  }, []);
  return ratio === undefined ? null : <Text testID="ratio">{ratio.toFixed(2)}</Text>;
}
