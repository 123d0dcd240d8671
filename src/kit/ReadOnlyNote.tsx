import { t } from '@/core/texts';
import { TrText } from '@/ui/TrText';
import { WT } from './tables';

/** For whoever may only read a page. */
export const ReadOnlyNote = () => <TrText style={WT.note}>{t('Yalnız görüntüleyebilirsiniz.')}</TrText>;
