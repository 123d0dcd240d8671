/*
 * Puts the cost page of a series together from its panels. The figures are worked out once here
 * and handed down, so the panels that take them speak of the same numbers, while others read the
 * boot data themselves. The product sheet belongs to the host; the sheets for number, rate and
 * closing are opened from here.
 */
import { useMemo } from 'react';
import { today } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { money } from '@/core/written';
import { Button } from '@/kit/Button';
import { AlertBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { openSite } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { CloseSheet } from '../base/CloseSheet';
import type { SeriesHost } from '../base/host';
import { RateSheet } from '../base/RateSheet';
import { Details } from './Details';
import { figuresOf } from './figures';
import { Months } from './Months';
import { NumberSheet } from './NumberSheet';
import { Output } from './Output';
import { Speed } from './Speed';
import { Stock } from './Stock';
import { Tiles } from './Tiles';
import { Trends } from './Trends';
import { Weeks } from './Weeks';

/**
 * The names that `show` accepts, each with its sheet. All are drawn by the same line at the end,
 * so a new one must get by with `host` and `onClose`.
 */
const SHEETS = { number: NumberSheet, rate: RateSheet, close: CloseSheet };

/** The manager's view: what the series makes, what lies on stock, and what a unit costs. */
export function UnitCosts({ host }: { host: SeriesHost }) {
  const { data: boot, openSheet } = host;
  const { sp, products, hist, rate } = boot;
  // The key holds the sid, which keeps the sheet of one series apart from that of another.
  const [sheet, show, close] = usePageSheet<{ is: keyof typeof SHEETS }>(`unit cost ${host.sid}`);
  const Sheet = sheet && SHEETS[sheet.is];
  const day = today();
  // `day` is among the dependencies because the figures are relative to it: on a render after
  // midnight they are worked out again, though the data is the same.
  const figures = useMemo(() => figuresOf(products, hist?.w ?? {}, day), [products, hist, day]);
  // A rate that is missing, zero or negative counts as none; the page then shows the notice and
  // offers to set one instead of editing it.
  const hasRate = toNumber(rate) > 0;

  // Without products the panels between Tiles and Details are left out. Details stays, because it
  // holds the text that there is no product yet. Closing is offered while the status is 'active',
  // whether or not there are products.
  return (
    <>
      <Row>
        <PdfButton onPress={() => openSite(`/seri_rapor.php?id=${sp.id}`)} />
        <Button icon="plus" title={wt('p5.ser.prod_add')} onPress={() => openSheet({ k: 'prod' })} />
      </Row>
      <Row>
        <TrText style={WT.note}>
          {sp.number ? wt('p5.ser.number_is', { n: sp.number }) : wt('p5.ser.no_number', { c: sp.std ?? '' })}
        </TrText>
        <Button sm title={wt(sp.number ? 'common.edit' : 'p5.ser.set_number')} onPress={() => show({ is: 'number' })} />
      </Row>
      {!hasRate && <AlertBox title={wt('p5.ser.no_rate')} />}
      <Row>
        {hasRate && <TrText style={WT.note}>{wt('p5.ser.rate_is', { r: money(rate) })}</TrText>}
        <Button sm title={wt(hasRate ? 'common.edit' : 'p5.ser.set_rate')} onPress={() => show({ is: 'rate' })} />
      </Row>
      <Tiles {...{ boot, figures, day }} />
      {products.length > 0 && (
        <>
          <Output {...{ boot, day }} />
          <Stock figures={figures} />
          <Trends {...{ boot, day }} />
          <Weeks {...{ figures, rate }} />
          <Speed {...{ boot, figures }} />
          <Months {...{ boot, day }} />
        </>
      )}
      <Details {...{ host, figures }} />
      {sp.status === 'active' && (
        <Panel bodyStyle={{ gap: 8 }}>
          <TrText style={WT.note}>{wt('p5.ser.close_hint')}</TrText>
          <Button kind="ghost" title={wt('p5.ser.close')} onPress={() => show({ is: 'close' })} />
        </Panel>
      )}
      {Sheet && <Sheet host={host} onClose={close} />}
    </>
  );
}
