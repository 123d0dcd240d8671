import { memo, useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { messageOf } from '@/core/messageOf';
import { lang, t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import type { SteelBase } from '@/steel/model';
import { type PackListTotals, type PackUnit, packItems, packStageCheck, packUnits } from '@/steel/packing';
import type { PackList } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { openShippingDocument } from '../../model/loadingList';
import { packDraft } from '../edit/draft';
import { packXlsx } from '../edit/packXlsx';
import type { PackHost } from '../host';
import { removeList } from '../removeList';
import { stepsFor } from '../steps';
import { type KnownList, shippingOp } from '../waiting';
import { ReceiptSummary } from './ReceiptSummary';
import { StageLines } from './StageLines';
import { StatusBox } from './StatusBox';
import { UnitTable } from './UnitTable';

type Props = { host: PackHost; known: KnownList; totals: PackListTotals };

/** A list as the site will get it, and how far it is on its way. */
export function Detail({ host, known, totals }: Props) {
  const { pid, base, can, isFree, send, openSheet } = host;
  const { list, state } = known;
  const { kg } = totals;
  const [error, setError] = useState('');
  /** Ticks on their way: they show at once, whatever the connection. */
  const [ticking, setTicking] = useState<Record<string, boolean>>({});
  const units = useMemo(() => packUnits(base.raw, base.units, list.id), [base, list]);
  // All lists of the project are added up for them: the list itself opens first.
  const hasStages = useDeferredValue(true, false);

  const loaded = new Set(units.map(({ key }) => key).filter(key => ticking[key] ?? known.loaded.has(key)));
  const steps = stepsFor(known, can, isFree);

  async function load({ key, label }: PackUnit) {
    const on = !loaded.has(key);
    const names = { no: list.no ?? '', label };
    const title = on ? t('Yükleme · {no} · {label}', names) : t('Yükleme · {no} · {label} (geri alındı)', names);
    setError('');
    setTicking(now => ({ ...now, [key]: on }));
    try {
      await send(title, [shippingOp(pid, 'pack_load', { id: list.id, key, on: on ? 1 : 0 })], { isQuiet: true });
    } catch (failure) {
      setError(messageOf(failure));
    }
    setTicking(({ [key]: _, ...others }) => others);
  }

  return (
    <View style={styles.panel}>
      <TrText accessibilityRole="header" style={WT.h2}>
        {[list.no, list.name].filter(Boolean).join(' ')} — {numberText(kg, 1)} kg
      </TrText>
      <Row>
        <Button
          icon="list"
          title={t('Yükleme listesi yazdır')}
          onPress={() => openShippingDocument(pid, list.id, lang(), state?.lade ?? '')}
        />
        <Button title={t('Excel')} onPress={() => packXlsx(base.raw, units, totals, list)} />
        {can.pack && (
          <>
            <Button
              icon="edit"
              title={t('Düzenle')}
              onPress={() => {
                setError('');
                openSheet({ at: 'editor', draft: packDraft(base.raw, list) });
              }}
            />
            <Button icon="trash" title={t('Sil')} onPress={() => removeList(host, known)} />
          </>
        )}
      </Row>
      <UnitTable {...{ pid, units, kg, loaded }} onLoad={steps.canLoad ? load : undefined} />
      {hasStages && <Stages {...{ base, list }} />}
      <ReceiptSummary {...{ host, list, state }} />
      <StatusBox
        {...{ host, known, steps, kg, error, setError }}
        count={steps.canLoad && units.length ? { n: loaded.size, m: units.length } : undefined}
      />
    </View>
  );
}

const Stages = memo(({ base: { raw }, list: { id, kind } }: { base: SteelBase; list: PackList }) => (
  <View style={styles.stages}>
    <StageLines rows={packStageCheck(raw, packItems(raw, id), kind ?? '', id)} hasOthers />
  </View>
));

const styles = StyleSheet.create({
  panel: { gap: 12, paddingTop: 12 },
  stages: { gap: 2 },
});
