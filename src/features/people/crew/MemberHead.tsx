import { View } from 'react-native';
import { Link } from '@/kit/Link';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import type { CrewMember } from './records';

type Props = { member: CrewMember; sub: string; canPool?: boolean };

/** Who he is; his name leads into the pool. */
export const MemberHead = ({ member: { name, person_id }, sub, canPool }: Props) => (
  <View>
    {person_id && canPool ? (
      <Link onPress={() => openHref(`/people.php#${person_id}`)}>{name}</Link>
    ) : (
      <TrText style={WT.bodyB}>{name}</TrText>
    )}
    <TrText style={WT.r}>{sub}</TrText>
  </View>
);
