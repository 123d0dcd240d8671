import { DossierScreen } from './DossierScreen';
import { Editor } from './Editor';

/** Puts the project's quality dossier together and hands it to the customer. */
export default () => <DossierScreen View={Editor} />;
