import { forgetSheets } from '@/core/session/ownWork';
import { usePageSheet } from '@/kit/useSheet';
import { useLatest } from '@/shared/forms/useLatest';
import { push } from '@/shell/links/go';
import type { ShownPurchase } from '../decide/changeAsSeen';
import { openFile } from '../openFile';
import { attachmentOf } from '../rules/attachments';
import { receiptOf } from '../rules/listing';
import { type ActionKey, Actions } from './Actions';
import { Deliveries } from './Deliveries';
import { deedsOf } from './deeds';
import { Facts } from './Facts';
import { Log } from './Log';
import { PersonCertificate } from './PersonCertificate';
import { Quotes } from './Quotes';
import { type OpenedSheet, Sheets } from './Sheets';
import { State } from './State';
import type { Purchase } from './usePurchase';

type Props = {
  shown: ShownPurchase;
  purchase: Purchase;
  tell: (message: string) => void;
  onDeleted: () => void;
};

export function RequestView({ shown, purchase, tell, onDeleted }: Props) {
  const { record, boot } = shown;
  const { row, can, deliveries, cert, log } = record;
  const { busy } = purchase.query;
  const [sheet, openSheet, closeSheet] = usePageSheet<OpenedSheet>(`purchase ${row.id}`);
  const deeds = deedsOf(purchase, shown, tell);
  const isHere = useLatest(true);

  const showFile = (id: string) =>
    openFile(row.id, id, { as: file => attachmentOf(file, row.id, id), isWanted: () => !!isHere.current });

  async function act(action: ActionKey) {
    switch (action) {
      case 'send':
      case 'recall':
      case 'unpick':
      case 'withdraw':
        return deeds[action]();
      case 'del':
        if (!(await deeds.del())) return;
        forgetSheets(`purchase ${row.id}`);
        return onDeleted();
      case 'recv':
        return push(receiptOf(row));
      default:
        openSheet({ is: action });
    }
  }

  return (
    <>
      <State row={row} appr={record.appr} />
      <Facts row={row} types={boot.types} onFile={showFile} />
      {deliveries.length > 0 && <Deliveries record={record} disabled={busy} onFile={showFile} onCheck={deeds.check} />}
      {cert && <PersonCertificate cert={cert} pid={row.pid} />}
      {(row.quotes.length > 0 || can?.quote) && (
        <Quotes
          record={record}
          boot={boot}
          disabled={busy}
          deeds={{ ...deeds, revise: revised => openSheet({ is: 'quote', revised }) }}
        />
      )}
      <Actions record={record} disabled={busy} onPress={act} />
      <Log log={log} />
      {sheet && <Sheets sheet={sheet} {...shown} query={purchase.query} onDone={tell} onClose={closeSheet} />}
    </>
  );
}
