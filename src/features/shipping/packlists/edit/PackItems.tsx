import { memo, useDeferredValue, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { amountText } from '@/core/numbers';
import { t } from '@/core/texts';
import type { Draft } from '@/core/useDraft';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { LongRows } from '@/kit/LongRows';
import { W, WT } from '@/kit/tables';
import { useStable } from '@/kit/useStable';
import { itemTotals, type posIndex, type stageChecker } from '@/steel/packing';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { StageLines } from '../detail/StageLines';
import type { PackForm, TypedItem } from './form';
import { PackItem } from './PackItem';
import type { restFinder } from './rest';

/** What the quantities are measured by; the same for as long as the project's steel is. */
type ListSteel = {
  positions: ReturnType<typeof posIndex>;
  restOf: ReturnType<typeof restFinder>;
  stagesOf: ReturnType<typeof stageChecker>;
};

type Props = { form: Draft<PackForm>; kind: string; items: readonly TypedItem[]; steel: ListSteel };

/** What a list holds, piece by piece. Items whose position is gone stay in the list unseen. */
export function PackItems({ form, kind, items, steel }: Props) {
  const { positions, restOf, stagesOf } = steel;
  const totals = itemTotals(items, positions);
  // A key redraws one row.
  const type = useStable((change: PackForm['typed']) => form.edit({ typed: { ...form.values.typed, ...change } }));
  const shown = items.flatMap(({ position_id, text, qty }) => {
    const position = positions.get(position_id);
    return position ? { position, text, qty } : [];
  });

  const fillRest = () =>
    type(Object.fromEntries(shown.map(({ position }) => [String(position.id), amountText(restOf(position).rest)])));

  return (
    <View style={styles.items}>
      <TrText accessibilityRole="header" style={WT.h3}>
        {t('İçerik')}
      </TrText>
      <TrText style={WT.text}>
        {`${t('{n} kalem', { n: numberText(items.length) })} · `}
        <TrText style={styles.bold}>{`${numberText(totals.kg, 2)} kg`}</TrText>
        {` (${numberText(totals.kg / 1000, 2)} t) · `}
        {kind !== 'kaplama' && t('en uzun parça {m}', { m: totals.maxLen ? `${numberText(totals.maxLen)} mm` : '—' })}
        {kind === 'kaplama' && (
          <TrText style={styles.bold}>{totals.m2 ? `${numberText(totals.m2, 1)} m²` : t('alan yok')}</TrText>
        )}
        {kind === 'kaplama' && totals.noArea > 0 && (
          <TrText style={styles.red}>{` ${t('({n} parçada alan bilgisi yok)', { n: totals.noArea })}`}</TrText>
        )}
      </TrText>
      <LongRows
        rows={shown}
        draw={({ position, text, qty }) => (
          <PackItem key={position.id} {...{ position, text, qty, restOf }} onType={type} />
        )}
      />
      <Button kind="ghost" title={t('Adetleri kalanın tamamına çek')} onPress={fillRest} />
      <TrText style={WT.cap}>{t('Adet = poz adedi × montaj adedi (Stückliste); başka pakettekiler düşülür.')}</TrText>
      <Stages {...{ items, stagesOf }} />
    </View>
  );
}

const NOTHING: readonly TypedItem[] = [];

/** They take the weight of the whole project: the rows and the keys come first. */
const Stages = memo(function Stages({ items, stagesOf }: Pick<Props, 'items'> & Pick<ListSteel, 'stagesOf'>) {
  const weighed = useDeferredValue(items, NOTHING);
  const rows = useMemo(() => stagesOf(weighed), [stagesOf, weighed]);
  return (
    <View>
      <StageLines rows={rows} />
    </View>
  );
});

const styles = StyleSheet.create({
  items: { gap: 8 },
  bold: { fontFamily: F.sb },
  red: { color: W.red },
});
