import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { SideScroll } from '@/kit/SideScroll';

type Props = {
  text: string;
  /** Of the button, while the text is closed and while it is open. */
  titles?: readonly [closed: string, open: string];
  children: ReactNode;
};

/** The buttons at the top of a page, and one more that explains the page. */
export function Explained({ text, titles: [closed, open] = [t('Açıklama'), t('Açıklama')], children }: Props) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <SideScroll contentStyle={styles.buttons}>
        {children}
        <Button
          kind="ghost"
          aria-expanded={isOpen}
          iconRight
          title={isOpen ? open : closed}
          style={styles.toggle}
          onPress={() => setOpen(!isOpen)}
        />
      </SideScroll>
      {isOpen && <NoteBox>{text}</NoteBox>}
    </>
  );
}

// Four of them fit on a narrow phone.
const styles = StyleSheet.create({ buttons: { gap: 8 }, toggle: { paddingHorizontal: 6 } });
