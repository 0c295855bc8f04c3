{Template {
  $classpath: "modules.kormex.templates.pages.privacyStatements.PrivacyStatementBR",
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  <dl role="none" lang="pt-BR" class="boxShadowNone backgroundWhite">
    <div class="contactSec label privacyStatementAlign">
      <div class="privacyStatement privacyLabel">Velmora Travel: declaração de privacidade</div>
      <p></p>
      <p align="justify">A Velmora Travel Systems Ltd ("Velmora") fornece às empresas sites nos quais seus funcionários reservam e administram viagens de negócios. A Velmora tem sede em Londres e opera esses sites para clientes na Europa, nas Américas, no Oriente Médio, na África e na Ásia.</p>
      <p align="justify">Esta declaração informa quais dados pessoais o site de reservas coleta, para que são usados, quem os recebe e o que você pode nos solicitar.</p>
      <p align="justify">A declaração tem caráter informativo. Ela não é uma garantia vinculante e não cria nenhum contrato entre você e a Velmora. As condições vinculantes, inclusive as que tratam da proteção de dados, estão nos contratos entre a Velmora e seus clientes.</p>
      <p align="justify">A declaração trata dos seguintes temas:</p>
      <ol>
        <li>Quais dados são coletados e como são usados dentro da Velmora</li>
        <li>Quem mais recebe dados</li>
        <li>Como os dados são protegidos</li>
        <li>Como você pode consultar, corrigir e excluir seus dados</li>
        <li>Como entrar em contato conosco</li>
      </ol>
      <p align="justify">Se você tiver alguma dúvida sobre seus dados, procure primeiro o departamento de viagens da sua empresa ou a sua agência de viagens corporativas: eles sabem como o site está configurado para você. Se eles não puderem ajudar, escreva para nós no endereço indicado na seção 5.</p>
      <h4>1. Coleta de informações e uso dentro da Velmora</h4>
      <p align="justify">O site de reservas é operado para as empresas clientes da Velmora e para as agências de viagens corporativas que as atendem. Somente usuários autorizados podem utilizá-lo: funcionários dessas empresas e outras pessoas a quem elas permitem viajar ou organizar viagens em seu nome. É a sua empresa que decide quem é usuário autorizado.</p>
      <p align="justify">Cada usuário autorizado tem um perfil. Ele evita que você digite os mesmos dados a cada viagem e informa ao site quais regras de viagem da sua empresa valem para você e quem aprova suas viagens.</p>
      <p align="justify">Para confirmar uma reserva, companhias aéreas, ferrovias, hotéis e locadoras de veículos exigem alguns dados pessoais: seu nome, seus dados de contato, um meio de pagamento e, em algumas viagens, os dados do seu passaporte ou documento de identidade. Esses dados são armazenados em centros de dados da Velmora na União Europeia. Nós os recebemos de você, da pessoa que organiza suas viagens ou dos registros de pessoal da sua empresa.</p>
      <h5>Dados opcionais</h5>
      <p align="justify">Você pode acrescentar dados que tornam suas viagens mais confortáveis, como preferências de assento e de refeição, e suas participações em programas de fidelidade de companhias aéreas, hotéis e locadoras. Esses dados são voluntários, e você pode fazer reservas sem eles. Lembre-se de que uma refeição ou um serviço solicitado pode revelar algo sobre sua saúde ou sua religião.</p>
      <p align="justify">O site nunca exige um número nacional de seguridade social, e recomendamos que você não o informe em nenhum campo.</p>
      <h5>Por que os dados são coletados e repassados</h5>
      <p align="justify">Usamos seus dados para executar o que você solicita no site. Para isso, os pedidos de reserva são repassados a quatro tipos de sistema:</p>
      <ul>
        <li>sistemas informatizados de reservas, pelos quais são reservados voos, hotéis e carros</li>
        <li>sistemas de reservas de companhias aéreas, ferrovias e outros fornecedores que vendem diretamente</li>
        <li>sistemas da sua agência de viagens corporativas, que emite as passagens e presta assistência durante a viagem</li>
        <li>sistemas com os quais a sua empresa aprova, paga e contabiliza as viagens</li>
      </ul>
      <p align="justify">Os dados do seu perfil também servem para adaptar o site a você: ele mostra primeiro o seu aeroporto habitual, oferece seus fornecedores preferidos e fala o seu idioma.</p>
      <h5>Análises e relatórios</h5>
      <p align="justify">Analisamos como o serviço é usado para encontrar falhas, planejar a capacidade e melhorar o site. Com base nas reservas, também elaboramos relatórios para a sua empresa, por exemplo sobre o custo das viagens e o cumprimento das regras de viagem.</p>
      <h4>2. Divulgação a terceiros</h4>
      <p align="justify">A Velmora adota em toda parte a legislação de proteção de dados da União Europeia como padrão, mesmo em países cuja lei exige menos. Todos os que tratam dados em nosso nome estão obrigados por contrato a seguir o mesmo padrão.</p>
      <p align="justify">Nossos contratos com os clientes definem o que podemos divulgar e a quem. Dados agregados, como o número de viagens entre duas cidades, só são repassados quando ninguém pode ser identificado por meio deles. Dentro do grupo Velmora, os dados são compartilhados na medida exigida pelos relatórios para os clientes.</p>
      <h5>Comunicações do site</h5>
      <p align="justify">O site envia dados pessoais em três ocasiões:</p>
      <ul>
        <li>quando você reserva, altera ou cancela uma viagem e quando uma viagem precisa de aprovação</li>
        <li>quando a <b>Importação de viagens</b> acrescenta às suas viagens reservas que você fez em outro lugar, por exemplo diretamente em um hotel</li>
        <li>quando você pede ao site que envie um plano de viagem a alguém</li>
      </ul>
      <p align="justify">Conforme a ocasião, os dados são enviados a estes destinatários:</p>
      <ul>
        <li>você e as pessoas que organizam ou aprovam suas viagens</li>
        <li>os fornecedores de viagens e a agência de viagens corporativas que executam sua reserva</li>
        <li>outras pessoas cujos endereços você mesmo informa</li>
      </ul>
      <p align="justify">Se isso tiver sido combinado com a sua empresa, a <b>Sincronização de perfis</b> também mantém seu perfil em dia com bancos de dados externos ao site, como o diretório de funcionários da sua empresa ou os perfis mantidos pela sua agência de viagens corporativas.</p>
      <h5>Links para outros sites</h5>
      <p align="justify">O site contém links para sites de terceiros, por exemplo para o check-in de uma companhia aérea. A Velmora não tem influência sobre o conteúdo deles nem sobre a forma como tratam seus dados e não assume responsabilidade por eles. Leia as declarações de privacidade desses sites.</p>
      <h4>3. Segurança dos dados</h4>
      <p align="justify">A segurança da informação da Velmora é certificada conforme a norma ISO/IEC 27001. Ela segue uma estrutura de segurança escrita, que determina quem pode entrar em nossos prédios e usar nossos sistemas, e é examinada todos os anos por auditores independentes.</p>
      <p align="justify">Os dados são criptografados no caminho entre o seu dispositivo, o site e os sistemas conectados. Os dados armazenados são protegidos contra perda e acesso não autorizado; os números de cartão são armazenados somente de forma criptografada.</p>
      <h4>4. Seus direitos</h4>
      <p align="justify">Você tem o direito de saber quais dados pessoais seus armazenamos, de corrigi-los e de excluí-los. Você pode consultar e alterar a maioria deles no seu perfil a qualquer momento. Dados de reservas que a lei nos obriga a guardar só podem ser excluídos ao fim do prazo correspondente.</p>
      <p align="justify">Para todo o resto, escreva para o endereço indicado na seção 5 e anexe a cópia de um documento que comprove sua identidade, para que ninguém mais receba seus dados. Respondemos gratuitamente e no prazo de um mês.</p>
      <h4>5. Contato</h4>
      <p align="justify">
        Velmora Travel Systems Ltd<br>
        Encarregado da proteção de dados<br>
        27 Tidewater Street<br>
        London E14 9ZZ<br>
        Reino Unido
      </p>
      <p align="justify">
        Telefone: +44 20 7946 0112<br>
        Fax: +44 20 7946 0113
      </p>
      <h4>6. Alterações desta declaração</h4>
      <p align="justify">Quando esta declaração muda, o novo texto aparece aqui no site. Se uma alteração afetar o uso dos seus dados, informamos antes a sua empresa e avisamos na primeira página do site.</p>
      <div style="padding-top: 4em;"></div>
    </div>
  </dl>
  <div style="padding-top: 4em;"></div>
{/macro}

{/Template}
