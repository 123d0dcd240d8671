import { Pressable, View } from 'react-native';
import { t } from '@/core/texts';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { LINK_MARGIN } from '@/ui/theme';
import type { CrewMember } from './records';

type Props = { member: CrewMember; sub: string; canPool?: boolean };

/** Who he is; his name leads into the pool. */
export const MemberHead = ({ member: { name, person_id }, sub, canPool }: Props) => (
  <View>
    {person_id && canPool ? (
      <Pressable
        role="link"
        accessibilityHint={t('İşçi havuzunda aç')}
        hitSlop={LINK_MARGIN}
        onPress={() => openHref(`/people.php#${person_id}`)}
      >
        <TrText style={WT.link}>{name}</TrText>
      </Pressable>
    ) : (
      <TrText style={WT.bodyB}>{name}</TrText>
    )}
    <TrText style={WT.note}>{sub}</TrText>
  </View>
);
