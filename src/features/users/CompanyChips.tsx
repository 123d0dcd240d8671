import { Pressable, StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { Company, UserAdminData, UserRecord } from './records';
import { companyKind, companyName } from './rules';

type Props = {
  data: UserAdminData;
  companies: Company[];
  active: UserRecord[];
  chosen: string;
  onChoose: (code: string) => void;
};

export const CompanyChips = ({ data, companies, active, chosen, onChoose }: Props) => (
  <Row>
    {companies.map(company => {
      const { code } = company;
      const isChosen = code === chosen;
      const count = active.filter(user => user.company === code).length;
      return (
        <Pressable
          key={code}
          role="button"
          aria-selected={isChosen}
          onPress={() => onChoose(code)}
          style={({ pressed }) => [styles.chip, (pressed || isChosen) && styles.marked, isChosen && styles.chosen]}
        >
          <TrText style={WT.bodyB}>{companyName(data, code) || '—'}</TrText>
          <TrText style={WT.cap}>{dotted(companyKind(data, company), wt('usr.n_users', { n: count }))}</TrText>
        </Pressable>
      );
    })}
  </Row>
);

const styles = StyleSheet.create({
  chip: {
    flexGrow: 1,
    flexBasis: 150,
    gap: 1,
    paddingHorizontal: 12,
    paddingVertical: 7,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
  },
  marked: { backgroundColor: W.press },
  chosen: { borderColor: W.indT },
});
