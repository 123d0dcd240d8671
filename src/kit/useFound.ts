import { useDeferredValue, useEffect, useMemo } from 'react';
import { foldTr } from '@/core/order';

/** So many texts are made ready at a time that nobody waits for them. */
const AT_ONCE = 250;

/** "hea200" finds HEA 200, whichever of the two has the blank. */
const folded = (text: string) => foldTr(text).replace(/[ \u00a0\t]/g, '');

type Texts<Row> = {
  nameOf: (row: Row) => string | null | undefined;
  /** What else a row is found by. */
  textOf?: (row: Row) => string | null | undefined;
};

/**
 * The rows that hold every word that was typed; one that is called exactly so comes first, for among thousands "P1" also
 * finds P10 and P100. With 20,000 rows a key still answers at once.
 */
export function useFound<Row>(rows: readonly Row[], typed: string, { nameOf, textOf }: Texts<Row>): readonly Row[] {
  const texts = useMemo((): string[] => [], [rows]);

  /** Makes some more ready to be searched. */
  function prepare(count: number) {
    for (const row of rows.slice(texts.length, texts.length + count)) {
      texts.push(folded(`${nameOf(row) ?? ''}\n${textOf?.(row) ?? ''}`));
    }
  }

  useEffect(() => {
    const timer = setInterval(() => {
      prepare(AT_ONCE);
      if (texts.length === rows.length) clearInterval(timer);
    }, 16);
    return () => clearInterval(timer);
  }, [rows]);

  const wanted = useDeferredValue(typed);
  return useMemo(() => {
    const words = wanted.split(/\s+/).filter(Boolean).map(folded);
    if (!words.length) return rows;
    prepare(rows.length);
    const exact = `${words.join('')}\n`;
    const found = rows.flatMap((row, i) => {
      const text = texts[i] ?? '';
      return words.every(word => text.includes(word)) ? { row, isFirst: text.startsWith(exact) } : [];
    });
    return [...found.filter(({ isFirst }) => isFirst), ...found.filter(({ isFirst }) => !isFirst)].map(
      ({ row }) => row,
    );
  }, [rows, wanted]);
}
