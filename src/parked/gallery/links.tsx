import { useEffect } from 'react';
import { View } from 'react-native';
import { LangPick } from '@/shell/frame/AccountLinks';
import { setUnread } from '@/shell/nav/unread';
import { C } from '@/ui/theme';
import { Bell } from '../Bell';
import { LegalLinks } from '../LegalLinks';

export default function Links() {
  useEffect(() => setUnread(112), []);
  return (
    <>
      <LegalLinks />
      <View style={{ gap: 16, padding: 16, backgroundColor: C.ind }}>
        <Bell />
        <LangPick light />
        <LegalLinks light />
      </View>
    </>
  );
}
