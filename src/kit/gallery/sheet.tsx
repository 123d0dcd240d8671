import { useState } from 'react';
import { t } from '@/core/texts';
import { Button } from '../Button';
import { Check } from '../Check';
import { NoteBox } from '../notices';
import { Sheet } from '../Sheet';
import { TextField } from '../TextField';

const refuse = () => Promise.reject(new Error('Der Eintrag wurde inzwischen von Işık Çağlayan geändert.'));

/** The first action fails: its message stands at the end, and what was typed stays. */
export default function OpenSheet() {
  const [isOpen, setOpen] = useState(true);
  const [note, setNote] = useState('Schweißnaht an der Kopfplatte nachgearbeitet');
  const close = () => setOpen(false);
  return (
    <>
      <Button title={t('Tümü')} onPress={() => setOpen(true)} />
      <Sheet
        visible={isOpen}
        title={t('Kontroller ve kalite notları')}
        sub="B-204 · Halle 3"
        onClose={close}
        foot={<NoteBox>{t('Emniyet önlemleri yerinde')}</NoteBox>}
        actions={[
          { label: t('Vazgeç'), kind: 'ghost', onPress: close },
          { label: t('Kaydet'), icon: 'check', primary: true, onPress: refuse },
        ]}
      >
        <TextField label={t('Açıklama')} multiline value={note} onChangeText={setNote} />
        <Check label={t('Sıcak iş izni')} value onChange={() => {}} />
      </Sheet>
    </>
  );
}
