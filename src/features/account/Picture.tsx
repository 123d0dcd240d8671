import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { refresh as refreshSession } from '@/core/session/session';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { postFiles } from '@/shared/forms/postFiles';
import { Avatar } from '@/ui/Avatar';
import { pickPhotos } from '@/ui/photos';
import { TrText } from '@/ui/TrText';
import { askAccount, type OwnAccount } from './requests';

/** The user's picture, which his colleagues see. */
export function Picture({ account: { data, change, tell } }: { account: OwnAccount }) {
  const { avatar, full_name, username } = data.me;

  async function put(request: () => Promise<{ avatar?: string }>, done: string) {
    await change(request, (data, { avatar }) => ({ ...data, me: { ...data.me, avatar } }));
    tell(wt(done));
    // The menu shows it too.
    refreshSession().catch(() => {});
  }

  async function pick() {
    const [photo] = await pickPhotos(false);
    if (photo) await put(() => postFiles('/api/account.php?a=avatar_set', {}, [photo]), 'acc.avatar_saved');
  }

  const remove = () => put(() => askAccount('avatar_del', {}), 'acc.avatar_removed');

  return (
    <View style={styles.picture}>
      <Avatar name={full_name || username} uri={avatar} size={72} />
      <View style={styles.texts}>
        <TrText style={WT.bodyB}>{wt('acc.avatar')}</TrText>
        <TrText style={WT.note}>{wt('acc.avatar_hint')}</TrText>
        <Row style={styles.buttons}>
          <Button icon="cam" title={wt(avatar ? 'acc.avatar_change' : 'acc.avatar_pick')} onPress={pick} />
          {!!avatar && <Button kind="ghost" title={wt('acc.avatar_del')} onPress={remove} />}
        </Row>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { flexDirection: 'row', gap: 14 },
  texts: { flex: 1, gap: 2 },
  buttons: { paddingTop: 6 },
});
