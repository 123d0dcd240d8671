import { View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { Line } from './Line';
import type { Open } from './OpenSheet';
import type { UserRecord } from './records';
import type { UserAdmin } from './requests';
import { companyKind, companyName } from './rules';

type Props = { admin: UserAdmin; active: UserRecord[]; onOpen: (sheet: Open) => void };

/** The group's own companies, and those that work for them. */
export function Companies({ admin: { data }, active, onOpen }: Props) {
  const { write } = data.can;
  return (
    <View style={{ gap: 12 }}>
      <TrText style={WT.note}>{wt('users.co_hint')}</TrText>
      {write && (
        <Row>
          <Button icon="plus" title={wt('usr.co_add')} onPress={() => onOpen({ sheet: 'company' })} />
        </Row>
      )}
      <View>
        {data.companies.map(company => {
          const { code, name, legal_name, address } = company;
          const short = companyName(data, code);
          const count = active.filter(user => user.company === code).length;
          return (
            <Line
              key={code}
              title={short}
              lines={[
                name !== short && name,
                `${wt('users.co_legal')}: ${legal_name || '—'}`,
                `${wt('users.co_addr')}: ${address || '—'}`,
                dotted(companyKind(data, company), wt('usr.n_users', { n: count })),
              ]}
            >
              {write && (
                <Button
                  sm
                  title={wt('common.edit')}
                  a11y={`${wt('common.edit')}: ${short}`}
                  onPress={() => onOpen({ sheet: 'company', company })}
                />
              )}
            </Line>
          );
        })}
      </View>
    </View>
  );
}
