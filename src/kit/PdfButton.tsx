import { Button } from './Button';

type Props = Omit<Parameters<typeof Button>[0], 'title' | 'icon'>;

/** Opens a paper, to be printed or sent. It looks the same everywhere; `a11y` says which paper, where a page has several. */
export const PdfButton = (props: Props) => <Button {...props} icon="doc" title="PDF" />;
