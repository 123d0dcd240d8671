import { Pressable, StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { SideScroll } from '@/kit/SideScroll';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { chosenBox } from '@/ui/theme';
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
  <SideScroll contentStyle={styles.line}>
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
          style={({ pressed }) => [styles.chip, pressed && styles.pressed, isChosen && chosenBox]}
        >
          <TrText style={WT.bodyB}>{companyName(data, code) || '—'}</TrText>
          <TrText style={WT.cap}>{dotted(companyKind(data, company), wt('usr.n_users', { n: count }))}</TrText>
        </Pressable>
      );
    })}
  </SideScroll>
);

const styles = StyleSheet.create({
  line: { gap: 8 },
  chip: {
    flexGrow: 1,
    gap: 1,
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderWidth: 2,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  pressed: { backgroundColor: W.press },
});
