import { StyleSheet, View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { t } from '@/core/texts';
import { AlertBox } from '@/kit/notices';
import { MoreLink } from '@/shell/links/MoreLink';

type Props = {
  /** What a draft has in `newer` for the field above, if anything. */
  text: string | undefined;
  /** Gives up what the user has typed there. */
  onDrop: () => void;
};

/** Under a field that someone else has saved while the user was writing: his text would replace that one. */
export function NewerNote({ text, onDrop }: Props) {
  if (text === undefined) return null;

  async function drop() {
    if (await confirm(t('Sizin girdikleriniz atılsın mı?'), '', t('Benimkini at'), true)) onDrop();
  }

  return (
    <View style={styles.note}>
      <AlertBox title={`${t('Bu arada başkası kaydetti')}:`}>{text || '—'}</AlertBox>
      <MoreLink title={t('Benimkini at')} onPress={drop} />
    </View>
  );
}

const styles = StyleSheet.create({ note: { gap: 8 } });
