/*
 * Shows either a note that the series is closed or a button that opens the closing sheet over this
 * tab. The status in the host's data decides which, so after a close the tab turns into the note
 * as soon as that data says so.
 */
import { useState } from 'react';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { AlertBox } from '@/kit/notices';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { CloseSheet } from '../base/CloseSheet';
import type { SeriesHost } from '../base/host';
import type { SeriesSetup } from '../base/records';

/** The end of a series. Open requests don't keep anybody from it. */
export function CloseTab({ host, setup }: { host: SeriesHost; setup: SeriesSetup }) {
  const [isOpen, setOpen] = useState(false);
  if (host.data.sp.status === 'closed') return <TrText style={WT.body}>{wt('p5.ser.su.closed_info')}</TrText>;
  // It only feeds the warning: at 0 the box is left out, at 4 it is shown with n = 4.
  const open = toNumber(setup.open_req);
  return (
    <>
      <TrText style={WT.note}>{wt('p5.ser.close_hint')}</TrText>
      {open > 0 && <AlertBox title={wt('p5.ser.su.open_req', { n: open })} />}
      <Button title={wt('p5.ser.close')} onPress={() => setOpen(true)} />
      {isOpen && <CloseSheet host={host} onClose={() => setOpen(false)} />}
    </>
  );
}
