import { useState } from 'react';
import { decide } from '@/core/decide';
import { forgetSheets } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { Deletion, ProjectsHost } from './host';
import type { ProjectEdit, ProjectListData } from './records';

type Props = { deletion: Deletion; onClose: () => void; host: ProjectsHost };

/** Deletes a project once its number is typed, if it has one. The server compares it and knows the password. */
export function DeleteSheet({ deletion: { purge, project }, onClose, host: { data: list, look, send, after } }: Props) {
  const [number, setNumber] = useState('');
  const [password, setPassword] = useState('');
  // The list may load again behind the sheet.
  const [seen, see] = useState(list);
  const { id, name, no } = project;
  const findIn = (rows: readonly { id: number }[]) => rows.find(row => row.id === id);
  const inUse = ({ active, done, archive }: ProjectListData) => findIn([...active, ...done, ...archive]);

  async function remove() {
    if (no && !number.trim()) throw new Error(t('Onay için proje numarasını yazın: {no}', { no }));
    if (purge && !password) throw new Error(t('Şifreniz (admin)'));
    // A colleague has seen that it is still needed.
    if (purge && inUse(list)) throw new Error(t('Proje geri getirildi.'));
    const reply = await decide({
      shown: seen,
      look,
      find: now => inUse(now) ?? (purge ? findIn(now.trash) : undefined),
      wanted: null,
      // The work on it goes on.
      as: row => ({ ...row, qty: null, prog: null, end: null, chip: null }),
      send: () => send(purge ? 'purge' : 'delete', { id, confirm_no: number, admin_pass: purge ? password : null }),
      tell(_, now) {
        see(now);
        return t(purge && inUse(now) ? 'Proje geri getirildi.' : 'Bu arada başkası kaydetti');
      },
    });
    forgetSheets<ProjectEdit>('project', edited => edited.id === id);
    onClose();
    after(reply ?? { go: '/projects.php?tab=trash' });
  }

  return (
    <Sheet
      visible
      title={purge ? t('Kalıcı olarak sil') : t('Projeyi sil')}
      onClose={onClose}
      actions={[
        { label: t('Vazgeç'), onPress: onClose },
        purge
          ? { label: t('Kalıcı olarak sil'), kind: 'danger', onPress: remove }
          : { label: t('Çöp kutusuna taşı'), primary: true, onPress: remove },
      ]}
    >
      <TrText style={WT.body}>
        {purge
          ? t(
              '"{name}" kalıcı olarak silinecek. GERİ ALINAMAZ: ilerleme, işçi, saat, satın alma, denetim, toplantı kayıtları ve dosyalar silinir. Silmeden hemen önce projenin tüm kayıtları tavik-state/deleted-projects/ altına yedeklenir.',
              { name },
            )
          : t(
              '"{name}" çöp kutusuna taşınacak. Aktif listelerden çıkar; veriler silinmez, "Çöp kutusu"ndan geri getirilebilir.',
              { name },
            )}
      </TrText>
      {!!no && (
        <TextField
          label={t('Onay için proje numarasını yazın: {no}', { no })}
          value={number}
          onChangeText={setNumber}
          autoCorrect={false}
          autoCapitalize="none"
        />
      )}
      {purge && (
        <TextField
          label={t('Şifreniz (admin)')}
          value={password}
          onChangeText={setPassword}
          secureTextEntry
          autoComplete="current-password"
        />
      )}
    </Sheet>
  );
}
