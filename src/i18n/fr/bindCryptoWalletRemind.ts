export default {
  title: 'Notes sur l’association',
  toUser: 'Cher client,\n\n',
  remind: 'À noter\n\n',
  thanks:
    'Merci d’avoir choisi notre service de dépôt et de retrait en USDT. Avant d’associer un portefeuille USDT, veuillez prendre note des conditions suivantes\u00a0:\n\n',
  remind1:
    'Objet de l’enregistrement\u00a0: Le portefeuille enregistré sert à vos retraits. Une fois associé, il devient un mode de retrait reconnu pour votre compte.\n',
  remind2:
    'Nombre et type de portefeuilles\u00a0: Chaque client peut enregistrer au maximum deux portefeuilles USDT\u00a0; choisissez-les avec soin. Seuls les portefeuilles au standard TRC20 sont acceptés.\n',
  remind3:
    'Propriété\u00a0: Vous ne pouvez enregistrer qu’un portefeuille qui vous appartient et que vous détenez légalement. Les portefeuilles de tiers ne sont pas acceptés.\n',
  remind4:
    'Exactitude des informations\u00a0: Vous êtes responsable de l’exactitude des informations du portefeuille. Vérifiez bien l’adresse avant de l’envoyer.\n',
  remind5:
    'Sécurité et conformité\u00a0: Il vous appartient de protéger votre portefeuille et de l’utiliser dans le respect des lois applicables.\n',
  remind6:
    'Modifications\u00a0: Pour modifier ou supprimer un portefeuille enregistré, veuillez suivre la procédure officielle de la société. Les demandes faites par une autre voie ne sont pas acceptées.\n',
  remind7:
    'Limitation de responsabilité\u00a0: La société n’est pas responsable des pertes dues à des informations erronées, à un défaut de sécurité du portefeuille ou à son utilisation illégale.\n\n',
  plzRead:
    'Veuillez lire attentivement ces conditions avant d’enregistrer votre portefeuille. Pour toute question, contactez-nous.\n\n',
  thanksForUnderstand: 'Merci de votre compréhension et de votre soutien.',
}
