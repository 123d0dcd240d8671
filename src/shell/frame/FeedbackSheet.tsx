import { useState } from 'react';
import { sendOnce } from '@/core/offline/sendOnce';
import { useTries } from '@/core/offline/useTries';
import { api, type PickedFile } from '@/core/server/client';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import { Button } from '@/kit/Button';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { appendFile } from '@/platform/http';
import { pickPhotos } from '@/ui/photos';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import { useRoute } from '../nav/route';
import { sideRecord } from '../nav/side';
import { feedbackPage } from './feedbackPage';

const NOTHING = { body: '', shot: null as PickedFile | null };

/** What was hard, missing or wrong, in the user's own words; the page and the project are added by themselves. */
export function FeedbackSheet({ onClose }: { onClose: () => void }) {
  const { me } = useSession();
  const route = useRoute();
  const about = { ...feedbackPage(sideRecord(), route), pid: Number(route.params.pid) || 0 };
  const name = useFormKey('feedback');
  // What was begun on another page is about that one.
  const { values, edit, ...draft } = useDraft(
    name,
    { ...NOTHING, ...about },
    { proposed: ['url', 'label', 'page', 'pid'] },
  );
  const { body, shot, url, label, page, pid } = values;
  useTries(name, draft.isDirty);
  const [isSent, setSent] = useState(false);
  const close = () => draft.leave(onClose);

  async function send() {
    if (!body.trim()) throw new Error(t('Ne olduğunu kısaca yazın.'));
    const form = new FormData();
    const fields = { body: body.trim(), page, url, device: 'phone' };
    for (const [field, value] of Object.entries(fields)) form.append(field, value);
    if (pid) form.append('pid', String(pid));
    if (shot) {
      const { uri, fileName, mimeType } = shot;
      await appendFile(form, 'shot', { uri, name: fileName || 'ekran.jpg', type: mimeType || 'image/jpeg' });
    }
    if (await draft.save(() => sendOnce(name, () => api('/api/feedback.php?a=send', form)))) setSent(true);
  }

  if (isSent) {
    return (
      <Sheet visible title={t('Geri bildirim')} onClose={onClose} actions={[{ label: t('Kapat'), onPress: onClose }]}>
        <TrText style={WT.body}>{t('Teşekkürler, geri bildiriminiz kaydedildi.')}</TrText>
      </Sheet>
    );
  }
  return (
    <Sheet
      visible
      title={t('Geri bildirim')}
      sub={label || url}
      onClose={close}
      actions={[
        { label: t('Vazgeç'), onPress: close },
        { label: t('Gönder'), onPress: send, primary: true, icon: 'send' },
      ]}
    >
      <TrText style={WT.text}>
        {t('Bu ekranda ne zor geldi, ne eksik ya da ne yanlış? Sayfa, proje ve cihaz bilgisi kendiliğinden eklenir.')}
      </TrText>
      <TextField
        multiline
        label={t('Ne oldu?')}
        value={body}
        onChangeText={text => edit({ body: text })}
        maxLength={4000}
      />
      <TrText style={WT.h3}>{t('Ekran görüntüsü (isteğe bağlı)')}</TrText>
      {shot ? (
        <Thumbs photos={[{ uri: shot.uri, onRemove: () => edit({ shot: null }) }]} />
      ) : (
        <Button
          sm
          icon="cam"
          title={t('Ekran görüntüsü ekle')}
          onPress={async () => edit({ shot: (await pickPhotos(false))[0] ?? null })}
          style={{ alignSelf: 'flex-start' }}
        />
      )}
      <TrText style={WT.cap}>{me?.user.name}</TrText>
    </Sheet>
  );
}
