import { asSeen } from '@/core/asSeen';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { CertFields } from '@/shared/forms/team/CertFields';
import { certBody, certForm, checkDates, newCert } from '@/shared/forms/team/certs';
import { TrText } from '@/ui/TrText';
import type { CertRequest } from '../../model/records';
import { isInOrder, poolTypeName, typeMonths } from '../../model/rules';
import { certIn, type PoolHost } from '../host';
import { poolUpload } from '../requests';

type Props = { host: PoolHost; request: CertRequest; onClose: () => void };

/** The certificate that was asked for is there. */
export function ArrivedSheet({ host, request, onClose }: Props) {
  const { data: list } = host;
  const { id, person_id, cert_code, name } = request;
  const held = certIn(list, person_id, cert_code);
  // Somebody may have entered it by hand already.
  const fresh = held && isInOrder(held) ? certForm(held) : newCert(cert_code, list.today);
  const draft = useDraft(`pool certificate arrived ${id}`, fresh, { proposed: true });
  const { values, save, leave } = draft;
  const type = list.cert_types.find(({ code }) => code === cert_code);
  const months = typeMonths(list, cert_code);

  async function store() {
    checkDates(values, months);
    const { cert_code: _, ...body } = certBody(values, months);
    await save(() =>
      asSeen({
        shown: list,
        look: host.look,
        read(now) {
          const { no, from, until } = certIn(now, person_id, cert_code) ?? {};
          const { status } = now.requests.find(each => each.id === id) ?? {};
          return { isOpen: status === 'open', cert_no: no ?? '', issued_on: from ?? '', valid_until: until ?? '' };
        },
        wanted: { isOpen: false, ...body },
        async send(left) {
          // Somebody else has entered another one, or it isn't needed any more.
          if (!left.includes('isOpen')) throw new Error(t('Bu arada başkası kaydetti'));
          return host.send(() => poolUpload(`req_done&rid=${id}`, body, values.files[0]));
        },
      }),
    );
    onClose();
    host.tell(wt('pl.r_done_ok'));
  }

  return (
    <Sheet
      visible
      title={wt('pl.r_arrived_t', { n: name })}
      sub={poolTypeName(list, cert_code)}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('kur.save'), primary: true, onPress: store }]}
    >
      <TrText style={WT.note}>{wt(type?.hse ? 'pl.r_arrived_h_hse' : 'pl.r_arrived_h')}</TrText>
      <CertFields draft={draft} months={months} today={list.today} />
    </Sheet>
  );
}
