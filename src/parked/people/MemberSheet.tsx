import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { Fact, FactList } from '@/kit/Fact';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { PhoneLink } from '@/shared/rich/ContactLinks';
import { MoreLink } from '@/shell/links/MoreLink';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { Certificates } from './Certificates';
import type { TeamHost } from './host';
import type { Member } from './records';
import { applyText } from './rules';

type Props = {
  host: TeamHost;
  member: Member;
  /** A certificate of this type; without one any that he doesn't hold. */
  onEdit: (code?: string) => void;
  onClose: () => void;
};

export function MemberSheet({ host: { pid, data: team, help }, member, onEdit, onClose }: Props) {
  const { person_id, name, trade_name, area, phone, hours, apply_missing, certs } = member;
  const mayEdit = !!team.can_write && !!person_id;
  return (
    <Sheet
      visible
      title={name}
      sub={dotted(trade_name, help.empLbl(member))}
      onClose={onClose}
      actions={mayEdit ? [{ label: wt('people.cert_add'), primary: true, onPress: () => onEdit() }] : []}
    >
      <FactList>
        <Fact half label={wt('team.area')} value={help.areaLbl(area)} />
        <Fact half label={wt('team.hours')} value={toNumber(hours) ? numberText(toNumber(hours), 1) : ''} />
        <Fact label={wt('people.phone')}>{phone ? <PhoneLink phone={phone} /> : undefined}</Fact>
        {apply_missing.length > 0 && <Fact isBad label={wt('people.apply')} value={applyText(apply_missing)} />}
      </FactList>
      <Certificates
        person={person_id ?? 0}
        pid={pid}
        certs={certs}
        missing={help.reqMissing(member)}
        nameOf={help.typeName}
        onEdit={mayEdit ? onEdit : undefined}
        onLeave={onClose}
      />
      <TrText style={WT.note}>{wt('team.cert_pool_hint')}</TrText>
      {team.can_pool && !!person_id && (
        <MoreLink
          title={wt('team.open_pool')}
          onPress={() => {
            onClose();
            openHref(`/people.php#${person_id}`);
          }}
        />
      )}
    </Sheet>
  );
}
