import { Pressable, StyleSheet, View } from 'react-native';
import { useWebDict, wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { W, WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { FeedbackSheet } from './FeedbackSheet';

/** Stands at the foot of every page. */
export function FeedbackLink() {
  const { ready } = useWebDict('fb.');
  const [isOpen, open, close] = usePageSheet('feedback');
  return (
    <View style={styles.foot}>
      <Pressable role="button" onPress={() => open({})} style={styles.link}>
        <TrText style={styles.text}>{wt('fb.link') || t('Geri bildirim')}</TrText>
      </Pressable>
      {ready && <TrText style={styles.hint}>{wt('fb.link_hint')}</TrText>}
      {isOpen && <FeedbackSheet onClose={close} />}
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { alignItems: 'center', marginHorizontal: 12, paddingBottom: 12, borderTopWidth: 1, borderTopColor: W.ln },
  link: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 },
  text: { ...face(F.sb, 14, 19, W.indT), textDecorationLine: 'underline' },
  hint: { ...WT.cap, textAlign: 'center' },
});
