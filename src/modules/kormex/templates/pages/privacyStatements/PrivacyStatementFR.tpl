{Template {
  $classpath: "modules.kormex.templates.pages.privacyStatements.PrivacyStatementFR",
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  <dl role="none" lang="fr" class="boxShadowNone backgroundWhite">
    <div class="contactSec label privacyStatementAlign">
      <div class="privacyStatement privacyLabel">Velmora Travel&nbsp;: déclaration de confidentialité</div>
      <p></p>
      <p align="justify">Velmora Travel Systems Ltd («&nbsp;Velmora&nbsp;») fournit aux entreprises des sites web sur lesquels leurs collaborateurs réservent et gèrent leurs voyages d'affaires. Velmora a son siège à Londres et exploite ces sites pour des clients en Europe, en Amérique, au Moyen-Orient, en Afrique et en Asie.</p>
      <p align="justify">Cette déclaration vous indique quelles données personnelles le site web de réservation recueille, à quoi elles servent, qui les reçoit et ce que vous pouvez nous demander.</p>
      <p align="justify">Cette déclaration est donnée à titre d'information. Elle ne constitue pas une garantie contraignante et ne crée aucun contrat entre vous et Velmora. Les dispositions contraignantes, y compris celles sur la protection des données, figurent dans les contrats entre Velmora et ses clients.</p>
      <p align="justify">La déclaration traite des sujets suivants&nbsp;:</p>
      <ol>
        <li>Les données recueillies et leur utilisation au sein de Velmora</li>
        <li>Les autres destinataires des données</li>
        <li>La protection des données</li>
        <li>La consultation, la rectification et la suppression de vos données</li>
        <li>Nos coordonnées</li>
      </ol>
      <p align="justify">Si vous avez une question sur vos données, adressez-vous d'abord au service des voyages de votre entreprise ou à votre agence de voyages d'affaires&nbsp;: ils savent comment le site est configuré pour vous. S'ils ne peuvent pas vous aider, n'hésitez pas à nous écrire à l'adresse indiquée à la section 5.</p>
      <h4>1. Collecte des données et utilisation au sein de Velmora</h4>
      <p align="justify">Le site web de réservation est exploité pour les entreprises clientes de Velmora et pour les agences de voyages d'affaires qui les servent. Seuls les utilisateurs autorisés peuvent s'en servir&nbsp;: les collaborateurs de ces entreprises et les autres personnes auxquelles elles permettent de voyager ou d'organiser des voyages pour leur compte. C'est votre entreprise qui décide qui est autorisé.</p>
      <p align="justify">Chaque utilisateur autorisé dispose d'un profil. Il vous évite de saisir les mêmes informations à chaque voyage et indique au site quelles règles de voyage de votre entreprise s'appliquent à vous et qui approuve vos voyages.</p>
      <p align="justify">Pour confirmer une réservation, les compagnies aériennes, les chemins de fer, les hôtels et les loueurs de voitures exigent certaines données personnelles&nbsp;: votre nom, vos coordonnées, un moyen de paiement et, pour certains trajets, les informations de votre passeport ou de votre carte d'identité. Ces données sont conservées dans les centres de données de Velmora situés dans l'Union européenne. Nous les recevons de vous, de la personne qui organise vos voyages ou des fichiers du personnel de votre entreprise.</p>
      <h5>Données facultatives</h5>
      <p align="justify">Vous pouvez ajouter des informations qui rendent vos voyages plus agréables, comme vos préférences de siège et de repas, ainsi que vos adhésions aux programmes de fidélité des compagnies aériennes, des hôtels et des loueurs de voitures. Ces informations sont facultatives et vous pouvez réserver sans elles. N'oubliez pas qu'un repas ou un service demandé peut révéler quelque chose de votre santé ou de votre religion.</p>
      <p align="justify">Le site n'exige jamais de numéro national de sécurité sociale, et nous vous déconseillons d'en saisir un dans quelque champ que ce soit.</p>
      <h5>Pourquoi les données sont recueillies et transmises</h5>
      <p align="justify">Nous utilisons vos données pour exécuter ce que vous commandez sur le site. À cette fin, les demandes de réservation sont transmises à quatre types de systèmes&nbsp;:</p>
      <ul>
        <li>les systèmes informatisés de réservation, par lesquels sont réservés les vols, les hôtels et les voitures</li>
        <li>les systèmes de réservation des compagnies aériennes, des chemins de fer et des autres prestataires qui vendent directement</li>
        <li>les systèmes de votre agence de voyages d'affaires, qui émet les billets et vous assiste pendant le voyage</li>
        <li>les systèmes avec lesquels votre entreprise approuve, paie et comptabilise les voyages</li>
      </ul>
      <p align="justify">Les données de votre profil servent aussi à adapter le site à vos habitudes&nbsp;: il affiche en premier votre aéroport habituel, propose vos prestataires préférés et parle votre langue.</p>
      <h5>Analyses et rapports</h5>
      <p align="justify">Nous analysons l'utilisation du service pour trouver les défauts, prévoir les capacités et améliorer le site. À partir des réservations, nous établissons aussi des rapports pour votre entreprise, par exemple sur le coût de ses voyages et sur le respect de ses règles de voyage.</p>
      <h4>2. Communication à des tiers</h4>
      <p align="justify">Velmora applique partout la législation de l'Union européenne sur la protection des données, même dans les pays dont le droit est moins exigeant. Tous ceux qui traitent des données pour notre compte sont tenus par contrat de respecter la même norme.</p>
      <p align="justify">Nos contrats avec les clients définissent ce que nous pouvons communiquer et à qui. Les données agrégées, comme le nombre de voyages entre deux villes, ne sont transmises que si elles ne permettent d'identifier personne. Au sein du groupe Velmora, les données sont partagées dans la mesure où les rapports destinés aux clients l'exigent.</p>
      <h5>Messages envoyés par le site</h5>
      <p align="justify">Le site envoie des données personnelles dans trois cas&nbsp;:</p>
      <ul>
        <li>lorsque vous réservez, modifiez ou annulez un voyage, et lorsqu'un voyage doit être approuvé</li>
        <li>lorsque l'<b>Import de voyages</b> ajoute à vos voyages des réservations que vous avez faites ailleurs, par exemple directement auprès d'un hôtel</li>
        <li>lorsque vous demandez au site d'envoyer un plan de voyage à quelqu'un</li>
      </ul>
      <p align="justify">Selon le cas, les données sont adressées aux destinataires suivants&nbsp;:</p>
      <ul>
        <li>vous-même et les personnes qui organisent ou approuvent vos voyages</li>
        <li>les prestataires de voyage et l'agence de voyages d'affaires qui exécutent votre réservation</li>
        <li>les autres personnes dont vous saisissez vous-même l'adresse</li>
      </ul>
      <p align="justify">Si votre entreprise en a convenu avec nous, la <b>Synchronisation des profils</b> maintient également votre profil en accord avec des bases de données extérieures au site, comme l'annuaire du personnel de votre entreprise ou les profils détenus par votre agence de voyages d'affaires.</p>
      <h5>Liens vers d'autres sites</h5>
      <p align="justify">Le site contient des liens vers des sites de tiers, par exemple vers l'enregistrement d'une compagnie aérienne. Velmora n'a aucune influence sur leur contenu ni sur la manière dont ils traitent vos données et décline toute responsabilité à leur égard. Veuillez lire leurs propres déclarations de confidentialité.</p>
      <h4>3. Sécurité des données</h4>
      <p align="justify">La sécurité de l'information de Velmora est certifiée ISO/IEC 27001. Elle suit un cadre de sécurité écrit, qui détermine qui peut entrer dans nos bâtiments et utiliser nos systèmes, et des auditeurs indépendants la contrôlent chaque année.</p>
      <p align="justify">Les données sont chiffrées pendant leur transmission entre votre appareil, le site et les systèmes connectés. Les données conservées sont protégées contre la perte et les accès non autorisés&nbsp;; les numéros de carte ne sont conservés que sous forme chiffrée.</p>
      <h4>4. Vos droits</h4>
      <p align="justify">Vous avez le droit de savoir quelles données personnelles nous conservons à votre sujet, de les faire rectifier et de les faire supprimer. Vous pouvez à tout moment consulter et modifier la plupart d'entre elles dans votre profil. Les données de réservation que la loi nous oblige à conserver ne peuvent être supprimées qu'à la fin de la période prévue.</p>
      <p align="justify">Pour toute autre demande, veuillez écrire à l'adresse indiquée à la section 5 et joindre la copie d'un document prouvant votre identité, afin que personne d'autre ne reçoive vos données. Nous répondons gratuitement et dans un délai d'un mois.</p>
      <h4>5. Contact</h4>
      <p align="justify">
        Velmora Travel Systems Ltd<br>
        Délégué à la protection des données<br>
        27 Tidewater Street<br>
        London E14 9ZZ<br>
        Royaume-Uni
      </p>
      <p align="justify">
        Téléphone&nbsp;: +44 20 7946 0112<br>
        Fax&nbsp;: +44 20 7946 0113
      </p>
      <h4>6. Modifications de cette déclaration</h4>
      <p align="justify">Lorsque cette déclaration change, le nouveau texte paraît ici, sur le site. Si une modification a une incidence sur l'utilisation de vos données, nous en informons votre entreprise au préalable et la signalons sur la première page du site.</p>
      <div style="padding-top: 4em;"></div>
    </div>
  </dl>
  <div style="padding-top: 4em;"></div>
{/macro}

{/Template}
