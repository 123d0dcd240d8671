import { useCallback, useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { say } from '@/core/dialogs';
import { sum } from '@/core/figures';
import { isSame } from '@/core/isSame';
import { useLeaveGuard } from '@/core/leaving';
import { useLive } from '@/core/liveStore';
import { ownWork } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { SearchBox } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import type { SteelBase } from '@/steel/model';
import { TrText } from '@/ui/TrText';
import type { PackDraftItem } from './draft';
import { PartChoice } from './PartChoice';
import { itemsToPack, matching, type PickFilter, type PickPart, partsToPick, shopFinder, stagesOf } from './picking';

/** The keys of the parts that are chosen for a new list, until it is stored. */
export const chosenParts = ownWork<readonly string[]>([], 'chosen');

type Props = {
  pid: number;
  base: SteelBase;
  onClose: () => void;
  /** Gets what is left to pack of the chosen parts: `newPackDraft` makes the new list of it. */
  onCreate: (items: PackDraftItem[]) => void;
};

const FIRST: PickFilter = { search: '', stage: '', isOpen: true, isFinished: false };
const FIRST_ROWS = 80;
const MORE_ROWS = 120;

/** Chooses parts for a new shipment. */
export function Picker({ pid, base, onClose, onCreate }: Props) {
  const [filter, setFilter] = useState(FIRST);
  const store = chosenParts(pid);
  const keys = useLive(store);
  const chosen = useMemo(() => new Set(keys), [keys]);
  const [limit, setLimit] = useState(FIRST_ROWS);
  const leave = useLeaveGuard(chosen.size > 0, { forget: () => store.write([]) });
  const parts = useMemo(() => partsToPick(base), [base]);
  const shopOf = useMemo(() => shopFinder(base), [base]);
  const stages = useMemo(() => stagesOf(base), [base]);
  // The keys come first, then the rows.
  const wanted = useDeferredValue(filter);
  const found = useMemo(() => matching(parts, wanted, shopOf), [parts, wanted]);
  const shown = useMemo(() => found.slice(0, limit), [found, limit]);
  const units = useMemo(() => base.units.filter(({ key }) => chosen.has(key)), [base, chosen]);
  const set = (change: Partial<PickFilter>) => setFilter({ ...filter, ...change });

  // The same for as long as the sheet is open: a tap redraws one row.
  const toggle = useCallback((key: string) => {
    const next = new Set(store.read());
    if (!next.delete(key)) next.add(key);
    store.write([...next]);
  }, []);

  const draw = useCallback(
    (part: PickPart) => (
      <PartChoice
        key={part.unit.key}
        part={part}
        shop={shopOf(part.unit)}
        isChosen={chosen.has(part.unit.key)}
        onPress={toggle}
      />
    ),
    [chosen, shopOf],
  );

  function create() {
    if (!units.length) throw new Error(t('Önce parça seçin'));
    const { items, skipped } = itemsToPack(base, units);
    if (!items.length) throw new Error(t('Seçilen parçaların hepsi zaten başka bir pakette'));
    if (skipped) say(t('Yükleme listesi'), t('{n} poz zaten tamamen başka pakette — listeye alınmadı', { n: skipped }));
    onCreate(items);
  }

  return (
    <Sheet
      visible
      title={t('Yükleme listesi — parça seç')}
      onClose={() => leave(onClose)}
      foot={
        <TrText style={WT.bodyB}>
          {t('{n} parça · {kg} kg', { n: numberText(units.length), kg: numberText(sum(units, ({ kg }) => kg)) })}
        </TrText>
      }
      actions={[
        { label: t('Vazgeç'), onPress: () => leave(onClose) },
        { label: t('Yükleme listesi oluştur'), primary: true, onPress: create },
      ]}
    >
      <SearchBox
        placeholder={t('Ara: poz, grup, profil…')}
        value={filter.search}
        onChangeText={search => set({ search })}
      />
      <Select
        label={t('Aşama')}
        options={[['', t('Tüm aşamalar')], ...stages.map(stage => [stage, stage] as const)]}
        value={filter.stage}
        onChange={stage => set({ stage })}
      />
      <Row style={styles.checks}>
        <Check label={t('henüz paketlenmemiş')} value={filter.isOpen} onChange={isOpen => set({ isOpen })} />
        <Check label={t('atölyesi bitmiş')} value={filter.isFinished} onChange={isFinished => set({ isFinished })} />
      </Row>
      <Row style={styles.selection}>
        <Button
          kind="ghost"
          title={t('Görünenleri seç')}
          onPress={() =>
            store.write([...new Set([...keys, ...matching(parts, filter, shopOf).map(({ unit }) => unit.key)])])
          }
        />
        <Button kind="ghost" title={t('Seçimi temizle')} onPress={() => store.write([])} />
      </Row>
      <LongRows rows={shown} draw={draw} />
      {!found.length && (
        <EmptyList
          none={t('Henüz parça yok.')}
          noMatch={t('Bu süzgeçle parça yok.')}
          done={t('Parçaların hepsi paketlendi.')}
          hasAny={parts.length > 0}
          isFiltered={!isSame(wanted, FIRST)}
        />
      )}
      {found.length > limit && (
        <Button
          kind="ghost"
          title={t('Daha fazla göster ({n})', { n: numberText(found.length - limit) })}
          onPress={() => setLimit(limit + MORE_ROWS)}
        />
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  checks: { columnGap: 24 },
  // The titles stand in line with the rest.
  selection: { marginLeft: -14, marginVertical: -8 },
});
