import { View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

/** What everybody or nobody else may do, whatever his role. */
export const FixedRights = ({ feedback = wt('usr.fb_list') }: { feedback?: string }) => (
  <View style={{ gap: 6 }}>
    <TrText accessibilityRole="header" style={WT.h3}>
      {wt('perm.fixed')}
    </TrText>
    <TrText style={WT.note}>{`${wt('perm.fixed_own')} — ${wt('perm.fixed_own_d')}`}</TrText>
    <TrText style={WT.note}>{`${feedback} — ${wt('perm.fixed_fb_d')}`}</TrText>
    <TrText style={WT.note}>{wt('perm.legend')}</TrText>
  </View>
);
