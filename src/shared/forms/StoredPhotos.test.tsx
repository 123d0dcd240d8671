import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { setLang } from '@/core/texts';
import { phone } from '@/platform/__mocks__/images';
import { press } from '@/shell/frame/testing/press';
import { StoredPhotos } from './StoredPhotos';

type Reply = { files: string[] };

/** Each upload waits until the test answers it. */
const answers: ((reply: Reply) => void)[] = [];
const send = () => new Promise<Reply>(answer => answers.push(answer));

function Claim({ isOpen }: { isOpen: boolean }) {
  const [photos, setPhotos] = useState(['old']);
  const [captions, setCaptions] = useState<Record<string, string>>({});
  const urlOf = (file: string) => `/photo/${file}`;
  if (!isOpen) return null;
  return (
    <StoredPhotos
      of="claim 7"
      path={send}
      photos={photos}
      urlOf={urlOf}
      onChange={setPhotos}
      captionOf={file => captions[file] ?? ''}
      onCaption={(file, caption) => setCaptions({ ...captions, [file]: caption })}
    />
  );
}

test('a photo whose form was closed meanwhile waits for it, and then has its caption', async () => {
  setLang('de');
  phone.picks = [{ uri: 'a', width: 1200, height: 900 }];
  render(<Claim isOpen />);
  const captions = () => screen.getAllByLabelText('Bildunterschrift');
  await press('Foto aufnehmen');
  screen.rerender(<Claim isOpen={false} />);
  await act(async () => answers.shift()?.({ files: ['new'] }));

  screen.rerender(<Claim isOpen />);
  expect(captions()).toHaveLength(1);
  await press('Erneut versuchen');
  await act(async () => answers.shift()?.({ files: ['again'] }));
  expect(captions()).toHaveLength(2);
  expect(screen.queryByText('Erneut versuchen')).toBeNull();

  fireEvent.changeText(captions()[1] as (typeof screen)['root'], 'Kran');
  expect(captions().map(field => field.props.value)).toEqual(['', 'Kran']);
});
